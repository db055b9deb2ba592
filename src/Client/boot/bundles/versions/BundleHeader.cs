using System.Buffers.Binary;
using System.Security.Cryptography;
using System.Text;

namespace vorpack;

/// <summary>
/// Header of a bundle file, used if <see cref="BuildVersions.encryptionEnabled"/> is set: the MD5 of the bundle as text,
/// and the length of the whole file. Despite the setting's name, nothing is encrypted.
/// </summary>
/// <param name="Hash">MD5 of the bundle in lower-case hexadecimal.</param>
/// <param name="FileLength">Length of the whole file in bytes, including the header.</param>
public readonly record struct BundleHeader(string Hash, long FileLength)
{
    /// <summary>
    /// Length of the header in bytes: one for the text length, 32 for the text and eight for the file length.
    /// </summary>
    public const int Length = 1 + HashLength + 8;

    private const int HashLength = 32;

    public static BundleHeader Create(ReadOnlySpan<byte> bundle) =>
        new(Convert.ToHexStringLower(MD5.HashData(bundle)), Length + bundle.Length);

    /// <summary>Reads the header from the start of a file. Returns null if there is none.</summary>
    public static BundleHeader? Read(ReadOnlySpan<byte> headerBytes) =>
        headerBytes.Length >= Length && headerBytes[0] == HashLength
            ? new BundleHeader(
                Encoding.ASCII.GetString(headerBytes.Slice(1, HashLength)),
                BinaryPrimitives.ReadInt64LittleEndian(headerBytes[(1 + HashLength)..]))
            : null;

    /// <summary>Reads the header from a stream and moves the position behind it. Returns null if there is none.</summary>
    public static BundleHeader? Read(Stream stream)
    {
        Span<byte> headerBytes = stackalloc byte[Length];
        return Read(headerBytes[..stream.ReadAtLeast(headerBytes, Length, throwOnEndOfStream: false)]);
    }

    public void Write(Stream stream)
    {
        using var writer = new BinaryWriter(stream, Encoding.UTF8, leaveOpen: true);
        writer.Write(Hash);
        writer.Write(FileLength);
    }
}
