namespace FleetClient;

internal sealed class FunctionMarshaller : ReferenceMarshaller<ScriptFunction>
{
    public override string Expects => "function";

    protected override void PushThere(nint state, ScriptFunction value) => value.Push(state);

    protected override bool TryReadThere(nint state, int index, LuaType type, out ScriptFunction? value)
    {
        value = type == LuaType.Function ? ScriptMachine.Of(state).References.ReadFunction(state, index) : null;
        return type == LuaType.Function;
    }
}
