/*
 * Computes the checksum in the top byte of a 32-bit value; the table shifts it down, so the cast
 * loses nothing.
 */
namespace CrcAlgorithm;

/// <summary>CRC-8/DVB-S2.</summary>
public static class Crc8
{
    private static readonly CrcTable table = new(8, 0xD5, 0x00, isReflected: false, 0x00);

    public static byte ComputeChecksum(byte[] bytes) => ComputeChecksum(bytes, 0, bytes?.Length ?? 0);

    public static byte ComputeChecksum(byte[] bytes, int start, int length) =>
        (byte)table.Compute(bytes, start, length);
}
