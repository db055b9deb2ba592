namespace FleetClient;

/// <summary>Base class of marshallers for reference types. Converts null to nil.</summary>
internal abstract class ReferenceMarshaller<T> : ScriptMarshaller<T?> where T : class
{
    public sealed override void Push(nint state, T? value)
    {
        if (value is null)
        {
            Lua.PushNil(state);
        }
        else
        {
            PushNotNull(state, value);
        }
    }

    public sealed override bool TryRead(nint state, int index, out T? value)
    {
        value = null;
        var type = Lua.Type(state, index);
        return type <= LuaType.Nil || TryReadNotNil(state, index, type, out value);
    }

    protected abstract void PushNotNull(nint state, T value);

    /// <summary>Reads a value that is known not to be nil. Returns false if its type is wrong.</summary>
    protected abstract bool TryReadNotNil(nint state, int index, LuaType type, out T? value);
}
