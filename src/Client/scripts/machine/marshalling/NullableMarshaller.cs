/*
 * Adds nil as a legal value to the marshaller of a value type, which handles everything else.
 */
namespace FleetClient;

internal sealed class NullableMarshaller<T> : ScriptMarshaller<T?> where T : struct
{
    public override string ExpectedType => $"{ScriptMarshaller<T>.Default.ExpectedType} or nil";

    public override void Push(nint state, T? value)
    {
        if (value is { } notNull)
        {
            ScriptMarshaller<T>.Default.Push(state, notNull);
        }
        else
        {
            Lua.PushNil(state);
        }
    }

    public override bool TryRead(nint state, int index, out T? value)
    {
        value = null;
        // Less than nil is Lua's type for an index beyond the stack top, so an omitted argument
        // also reads as null.
        if (Lua.Type(state, index) <= LuaType.Nil)
        {
            return true;
        }

        var success = ScriptMarshaller<T>.Default.TryRead(state, index, out var result);
        value = result;
        return success;
    }
}
