/*
 * Passes strings and accepts only real Lua text, so a number is refused although Lua could convert
 * it.
 */
namespace FleetClient;

internal sealed class TextMarshaller : ReferenceMarshaller<string>
{
    public override string ExpectedType => "text";

    /// <summary>
    /// Answers from the type alone, without reading the text.
    /// </summary>
    public override bool Accepts(nint state, int index) => Lua.Type(state, index) is LuaType.Text or <= LuaType.Nil;

    protected override void PushNotNull(nint state, string value) => Lua.Push(state, value);

    protected override bool TryReadNotNil(nint state, int index, LuaType type, out string? value)
    {
        value = type == LuaType.Text ? Lua.Text(state, index) : null;
        return type == LuaType.Text;
    }
}
