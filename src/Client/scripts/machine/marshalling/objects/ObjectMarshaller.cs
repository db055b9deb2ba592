namespace FleetClient;

/// <summary>Passes C# objects by reference: the same object is always the same Lua value.</summary>
internal sealed class ObjectMarshaller<T> : ReferenceMarshaller<T> where T : class
{
    public override string ExpectedType => typeof(T).Name;

    protected override void PushNotNull(nint state, T value) => ScriptMachine.FromState(state).Objects.Push(state, value);

    protected override bool TryReadNotNil(nint state, int index, LuaType type, out T? value)
    {
        value = null;
        if (type != LuaType.Object)
        {
            return false;
        }

        var instance = ScriptMachine.FromState(state).Objects.Read(state, index);
        value = instance as T;
        return value is not null || instance is null;
    }
}
