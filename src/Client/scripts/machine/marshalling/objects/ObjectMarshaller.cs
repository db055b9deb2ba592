namespace FleetClient;

/// <summary>Objects of the client keep their identity: the same one is always the same value to scripts.</summary>
internal sealed class ObjectMarshaller<T> : ReferenceMarshaller<T> where T : class
{
    public override string Expects => typeof(T).Name;

    protected override void PushThere(nint state, T value) => ScriptMachine.Of(state).Objects.Push(state, value);

    protected override bool TryReadThere(nint state, int index, LuaType type, out T? value)
    {
        value = null;
        if (type != LuaType.Object)
        {
            return false;
        }

        var thing = ScriptMachine.Of(state).Objects.Read(state, index);
        value = thing as T;
        return value is not null || thing is null;
    }
}
