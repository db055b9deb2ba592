/*
 * Moves Lua tables to and from ScriptTable; reading accepts only a real table, and any other Lua
 * type yields false with a null value.
 */
namespace FleetClient;

internal sealed class TableMarshaller : ReferenceMarshaller<ScriptTable>
{
    public override string ExpectedType => "table";

    protected override void PushNotNull(nint state, ScriptTable value) => value.Push(state);

    protected override bool TryReadNotNil(nint state, int index, LuaType type, out ScriptTable? value)
    {
        value = type == LuaType.Table ? ScriptMachine.FromState(state).References.ReadTable(state, index) : null;
        return type == LuaType.Table;
    }
}
