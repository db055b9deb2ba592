/*
 * Selects a prebuilt table by the number of the algorithm and narrows its 32-bit result to 16
 * bits, so the order of the table entries must match the values of Crc16Algorithm. The array
 * overloads throw on a null or empty array, whereas the span overload accepts empty input.
 */
namespace CrcAlgorithm;

/// <summary>CRC-16 in the variants of <see cref="Crc16Algorithm"/>.</summary>
public static class Crc16
{
    // Lookup tables, indexed by <see cref="Crc16Algorithm"/>.
    private static readonly CrcTable[] tables =
    [
        new(16, 0x8005, 0x0000, isReflected: true, 0x0000),
        new(16, 0x1021, 0x0000, isReflected: false, 0x0000),
        new(16, 0x1021, 0x0000, isReflected: true, 0x0000),
        new(16, 0x1021, 0xFFFF, isReflected: false, 0x0000),
        new(16, 0x1021, 0x1D0F, isReflected: false, 0x0000),
        new(16, 0x3D65, 0x0000, isReflected: true, 0xFFFF),
        new(16, 0x8005, 0xFFFF, isReflected: true, 0x0000),
    ];

    public static ushort ComputeChecksum(Crc16Algorithm algorithm, byte[] bytes) =>
        ComputeChecksum(algorithm, bytes, 0, bytes?.Length ?? 0);

    public static ushort ComputeChecksum(Crc16Algorithm algorithm, byte[] bytes, int start, int length) =>
        (ushort)GetTable(algorithm).Compute(bytes, start, length);

    public static ushort ComputeChecksum(Crc16Algorithm algorithm, ReadOnlySpan<byte> bytes) =>
        (ushort)GetTable(algorithm).Compute(bytes);

    /// <summary>
    /// The cast to uint makes negative values huge, so one comparison covers both ends: -1 becomes
    /// 4294967295 and is rejected like 7.
    /// </summary>
    private static CrcTable GetTable(Crc16Algorithm algorithm) => (uint)algorithm < tables.Length
        ? tables[(int)algorithm]
        : throw new UnknownAlgorithmException { Algorithm = algorithm };
}
