namespace FleetClient;

/// <summary>Reads data classes from Lua tables. Passes them to scripts as objects.</summary>
internal sealed class RowMarshaller<T> : ReferenceMarshaller<T> where T : class, IScriptRow<T>
{
    public override string Expects => "table";

    protected override void PushThere(nint state, T value) => ScriptMachine.Of(state).Objects.Push(state, value);

    protected override bool TryReadThere(nint state, int index, LuaType type, out T? value)
    {
        value = type == LuaType.Table ? T.Read(new ScriptRowReader(state, index, typeof(T).Name)) : null;
        return type == LuaType.Table;
    }
}
