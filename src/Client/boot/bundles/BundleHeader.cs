using System.Security.Cryptography;
using System.Text;

namespace vorpack;

/// <summary>
/// What stands before a bundle in its file when <see cref="BuildVersions.encryptionEnabled"/> is set: the MD5 of the
/// bundle as text, and the length of the whole file. Nothing is enciphered.
/// </summary>
/// <param name="Hash">Lower-case hexadecimal.</param>
/// <param name="FileLength">Includes the header.</param>
public readonly record struct BundleHeader(string Hash, long FileLength)
{
    /// <summary>The length of the header itself: one byte for the text's length, the text, eight for the number.</summary>
    public const int Length = 1 + 32 + 8;

    public static BundleHeader Of(ReadOnlySpan<byte> bundle) =>
        new(Convert.ToHexStringLower(MD5.HashData(bundle)), Length + bundle.Length);

    public void Write(Stream stream)
    {
        using var writer = new BinaryWriter(stream, Encoding.UTF8, leaveOpen: true);
        writer.Write(Hash);
        writer.Write(FileLength);
    }
}
