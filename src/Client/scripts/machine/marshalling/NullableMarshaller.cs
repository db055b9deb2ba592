namespace FleetClient;

internal sealed class NullableMarshaller<T> : ScriptMarshaller<T?> where T : struct
{
    public override string Expects => $"{ScriptMarshaller<T>.Of.Expects} or nil";

    public override void Push(nint state, T? value)
    {
        if (value is { } there)
        {
            ScriptMarshaller<T>.Of.Push(state, there);
        }
        else
        {
            Lua.PushNil(state);
        }
    }

    public override bool TryRead(nint state, int index, out T? value)
    {
        value = null;
        if (Lua.Type(state, index) <= LuaType.Nil)
        {
            return true;
        }

        var worked = ScriptMarshaller<T>.Of.TryRead(state, index, out var there);
        value = there;
        return worked;
    }
}
