namespace FleetClient;

/// <summary>Converts a character to and from a Lua string of length 1.</summary>
internal sealed class CharMarshaller : ScriptMarshaller<char>
{
    public override string ExpectedType => "text of one character";

    public override void Push(nint state, char value) => Lua.Push(state, [value]);

    public override bool TryRead(nint state, int index, out char value)
    {
        var text = Lua.Type(state, index) == LuaType.Text ? Lua.Text(state, index) : "";
        value = text.Length == 1 ? text[0] : default;
        return text.Length == 1;
    }
}
