using System.Buffers.Binary;
using System.Numerics;
using System.Runtime.InteropServices;

namespace FleetEngine;

/// <summary>
/// Binary format of asset bundles: a 32-byte header, the file list, then the contents of the files. All numbers are
/// little-endian. A bundle may be embedded at any position of a larger file.
/// <code>
/// 0   magic "FLTB", int32 format version
/// 8   int64 length of the whole bundle
/// 16  int32 length of the file list, int32 number of files
/// 24  uint32 checksum of the file list, uint32 checksum of the preceding 28 header bytes
/// </code>
/// </summary>
internal static class BundleFormat
{
    public const int HeaderLength = 32;
    public const int Version = 1;

    public static ReadOnlySpan<byte> Magic => "FLTB"u8;

    /// <summary>CRC-32C, because processors have an instruction for it.</summary>
    /// <param name="bytes">Data to add. Its length must be a multiple of 8, except for the last block.</param>
    /// <param name="previousChecksum">Checksum of the preceding blocks.</param>
    public static uint ComputeChecksum(ReadOnlySpan<byte> bytes, uint previousChecksum = 0)
    {
        var sum = ~previousChecksum;
        foreach (var block in MemoryMarshal.Cast<byte, ulong>(bytes))
        {
            var littleEndian = BitConverter.IsLittleEndian ? block : BinaryPrimitives.ReverseEndianness(block);
            sum = BitOperations.Crc32C(sum, littleEndian);
        }

        foreach (var value in bytes[(bytes.Length & ~7)..])
        {
            sum = BitOperations.Crc32C(sum, value);
        }

        return ~sum;
    }

    /// <summary>Checksum of the rest of a stream.</summary>
    public static uint ComputeChecksum(Stream stream)
    {
        Span<byte> buffer = stackalloc byte[32 * 1024];
        var sum = 0u;
        while (stream.ReadAtLeast(buffer, buffer.Length, throwOnEndOfStream: false) is > 0 and var count)
        {
            sum = ComputeChecksum(buffer[..count], sum);
        }

        return sum;
    }
}
