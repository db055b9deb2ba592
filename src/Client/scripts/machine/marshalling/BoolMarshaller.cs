/*
 * Accepts only a real Lua boolean when reading: for nil or a number TryRead returns false,
 * whatever value then holds.
 */
namespace FleetClient;

internal sealed class BoolMarshaller : ScriptMarshaller<bool>
{
    public override string ExpectedType => "bool";

    public override void Push(nint state, bool value) => Lua.Push(state, value ? 1 : 0);

    public override bool TryRead(nint state, int index, out bool value)
    {
        value = Lua.ToBoolean(state, index) != 0;
        return Lua.Type(state, index) == LuaType.Boolean;
    }
}
