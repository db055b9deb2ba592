/*
 * Computes the checksum with one shared reflected table; the array overloads throw on a null or
 * empty array, whereas an empty span yields 0.
 */
namespace CrcAlgorithm;

/// <summary>CRC-32 (ISO-HDLC), as used in zip files.</summary>
public static class Crc32
{
    private static readonly CrcTable table = new(32, 0x04C11DB7, 0xFFFFFFFF, isReflected: true, 0xFFFFFFFF);

    public static uint ComputeChecksum(byte[] bytes) => ComputeChecksum(bytes, 0, bytes?.Length ?? 0);

    public static uint ComputeChecksum(byte[] bytes, int start, int length) => table.Compute(bytes, start, length);

    public static uint ComputeChecksum(ReadOnlySpan<byte> bytes) => table.Compute(bytes);
}
