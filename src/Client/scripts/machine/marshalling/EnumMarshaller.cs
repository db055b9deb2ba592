/*
 * Reinterprets an enum's bits as its underlying integer and leaves stack access and range checks
 * to that integer's marshaller, so both types must have the same size.
 */
using System.Numerics;
using System.Runtime.CompilerServices;

namespace FleetClient;

/// <summary>Converts enums to and from integers, including undefined values.</summary>
internal sealed class EnumMarshaller<T, TNumber> : ScriptMarshaller<T>
    where T : unmanaged, Enum where TNumber : unmanaged, IBinaryInteger<TNumber>
{
    public override string ExpectedType => $"{typeof(T).Name} (whole number)";

    public override void Push(nint state, T value) =>
        ScriptMarshaller<TNumber>.Default.Push(state, Unsafe.BitCast<T, TNumber>(value));

    public override bool TryRead(nint state, int index, out T value)
    {
        var success = ScriptMarshaller<TNumber>.Default.TryRead(state, index, out var number);
        // Runs even after a failed read, so the value means something only if the result is true.
        value = Unsafe.BitCast<TNumber, T>(number);
        return success;
    }
}
