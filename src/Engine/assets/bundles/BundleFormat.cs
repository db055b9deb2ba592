using System.Buffers.Binary;
using System.Numerics;
using System.Runtime.InteropServices;

namespace FleetEngine;

/// <summary>
/// The container for assets: a header of 32 bytes, the list of files, then the files one after another. All numbers are
/// little-endian. A bundle may stand anywhere in a larger file.
/// <code>
/// 0   magic "FLTB", int32 format
/// 8   int64 length of the whole bundle
/// 16  int32 length of the list, int32 number of files
/// 24  uint32 checksum of the list, uint32 checksum of the header before it
/// </code>
/// </summary>
internal static class BundleFormat
{
    public const int HeaderLength = 32;
    public const int Version = 1;

    public static ReadOnlySpan<byte> Magic => "FLTB"u8;

    /// <summary>CRC-32C, which processors compute by themselves.</summary>
    /// <param name="bytes">Whole groups of eight unless they are the last ones.</param>
    /// <param name="before">The checksum of what stands before them.</param>
    public static uint Checksum(ReadOnlySpan<byte> bytes, uint before = 0)
    {
        var sum = ~before;
        foreach (var eight in MemoryMarshal.Cast<byte, ulong>(bytes))
        {
            var ordered = BitConverter.IsLittleEndian ? eight : BinaryPrimitives.ReverseEndianness(eight);
            sum = BitOperations.Crc32C(sum, ordered);
        }

        foreach (var one in bytes[(bytes.Length & ~7)..])
        {
            sum = BitOperations.Crc32C(sum, one);
        }

        return ~sum;
    }

    /// <summary>The same of all that a stream still has.</summary>
    public static uint Checksum(Stream stream)
    {
        Span<byte> piece = stackalloc byte[32 * 1024];
        var sum = 0u;
        while (stream.ReadAtLeast(piece, piece.Length, throwOnEndOfStream: false) is > 0 and var count)
        {
            sum = Checksum(piece[..count], sum);
        }

        return sum;
    }
}
