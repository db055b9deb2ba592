namespace FleetClient;

/// <summary>Reads data classes from Lua tables. Passes them to scripts as objects.</summary>
internal sealed class RowMarshaller<T> : ReferenceMarshaller<T> where T : class, IScriptRow<T>
{
    public override string ExpectedType => "table";

    protected override void PushNotNull(nint state, T value) => ScriptMachine.FromState(state).Objects.Push(state, value);

    protected override bool TryReadNotNil(nint state, int index, LuaType type, out T? value)
    {
        value = type == LuaType.Table ? T.Read(new ScriptRowReader(state, index, typeof(T).Name)) : null;
        return type == LuaType.Table;
    }
}
