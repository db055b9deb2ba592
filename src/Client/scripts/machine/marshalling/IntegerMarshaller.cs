using System.Numerics;

namespace FleetClient;

/// <summary>Converts integers without loss, up to 64 bits. Rejects values outside the range of the type.</summary>
internal sealed unsafe class IntegerMarshaller<T> : ScriptMarshaller<T> where T : unmanaged, IBinaryInteger<T>
{
    public override string ExpectedType => "whole number";

    public override void Push(nint state, T value) => Lua.Push(state, long.CreateTruncating(value));

    public override bool TryRead(nint state, int index, out T value)
    {
        int isInteger;
        var integer = Lua.Type(state, index) == LuaType.Number ? Lua.ToInteger(state, index, &isInteger) : isInteger = 0;
        value = T.CreateTruncating(integer);
        return isInteger != 0 && long.CreateTruncating(value) == integer;
    }
}
