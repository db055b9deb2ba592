namespace FleetClient;

internal sealed class TableMarshaller : ReferenceMarshaller<ScriptTable>
{
    public override string Expects => "table";

    protected override void PushThere(nint state, ScriptTable value) => value.Push(state);

    protected override bool TryReadThere(nint state, int index, LuaType type, out ScriptTable? value)
    {
        value = type == LuaType.Table ? ScriptMachine.Of(state).References.ReadTable(state, index) : null;
        return type == LuaType.Table;
    }
}
