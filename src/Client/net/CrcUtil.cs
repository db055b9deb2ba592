using CrcAlgorithm;

namespace FleetClient;

/// <summary>CRC-16/CCITT-FALSE, the big-endian checksum at the end of every frame.</summary>
public static class CrcUtil
{
    public const int CRC16_POLYNOMIAL = 0x1021;
    public const int CRC16_INITIAL_VALUE = 0xFFFF;

    /// <summary>Returns a new array with the data followed by its checksum.</summary>
    public static byte[] AppendCRC16(byte[] data)
    {
        var crc = Compute(data);
        return [.. data, (byte)(crc >> 8), (byte)crc];
    }

    /// <summary>True if the last two bytes are the checksum of the bytes before them.</summary>
    public static bool VerifyCRC16(ReadOnlySpan<byte> data) =>
        data.Length >= 2 && Compute(data[..^2]) == (data[^2] << 8 | data[^1]);

    public static byte[] CombineArrays(byte[] first, byte[] second) => [.. first, .. second];

    internal static ushort Compute(ReadOnlySpan<byte> data) =>
        Crc16.ComputeChecksum(Crc16Algorithm.CcittInitialValue0xFFFF, data);
}
