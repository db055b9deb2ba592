namespace CrcAlgorithm;

/// <summary>CRC-16 in the variants of <see cref="Crc16Algorithm"/>.</summary>
public static class Crc16
{
    // Lookup tables, indexed by <see cref="Crc16Algorithm"/>.
    private static readonly CrcTable[] tables =
    [
        new(16, 0x8005, 0x0000, reflected: true, 0x0000),
        new(16, 0x1021, 0x0000, reflected: false, 0x0000),
        new(16, 0x1021, 0x0000, reflected: true, 0x0000),
        new(16, 0x1021, 0xFFFF, reflected: false, 0x0000),
        new(16, 0x1021, 0x1D0F, reflected: false, 0x0000),
        new(16, 0x3D65, 0x0000, reflected: true, 0xFFFF),
        new(16, 0x8005, 0xFFFF, reflected: true, 0x0000),
    ];

    public static ushort ComputeChecksum(Crc16Algorithm algorithm, byte[] bytes) =>
        ComputeChecksum(algorithm, bytes, 0, bytes?.Length ?? 0);

    public static ushort ComputeChecksum(Crc16Algorithm algorithm, byte[] bytes, int start, int length) =>
        (ushort)Table(algorithm).Compute(bytes, start, length);

    public static ushort ComputeChecksum(Crc16Algorithm algorithm, ReadOnlySpan<byte> bytes) =>
        (ushort)Table(algorithm).Compute(bytes);

    private static CrcTable Table(Crc16Algorithm algorithm) => (uint)algorithm < tables.Length
        ? tables[(int)algorithm]
        : throw new UnknownAlgorithmException { Algorithm = algorithm };
}
