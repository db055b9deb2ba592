/*
 * Carries floating-point types through Lua's double, so reading into a narrower type rounds, and
 * text that looks like a number is rejected because the Lua type is checked first.
 */
using System.Numerics;

namespace FleetClient;

internal sealed unsafe class FloatMarshaller<T> : ScriptMarshaller<T> where T : unmanaged, IFloatingPoint<T>
{
    public override string ExpectedType => "number";

    public override void Push(nint state, T value) => Lua.Push(state, double.CreateTruncating(value));

    public override bool TryRead(nint state, int index, out T value)
    {
        var isNumber = Lua.Type(state, index) == LuaType.Number;
        value = isNumber ? T.CreateTruncating(Lua.ToNumber(state, index, null)) : default;
        return isNumber;
    }
}
