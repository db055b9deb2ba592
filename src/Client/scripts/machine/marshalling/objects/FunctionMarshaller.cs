/*
 * Exchanges Lua functions as ScriptFunction handles, which the machine's References supplies on
 * reading and which push themselves on writing. A C# object is refused.
 */
namespace FleetClient;

internal sealed class FunctionMarshaller : ReferenceMarshaller<ScriptFunction>
{
    public override string ExpectedType => "function";

    protected override void PushNotNull(nint state, ScriptFunction value) => value.Push(state);

    protected override bool TryReadNotNil(nint state, int index, LuaType type, out ScriptFunction? value)
    {
        value = type == LuaType.Function ? ScriptMachine.FromState(state).References.ReadFunction(state, index) : null;
        return type == LuaType.Function;
    }
}
