using System.Security.Cryptography;

namespace vorpack;

/// <summary>Verifies the hash of a file while it is being written, so that it doesn't have to be read again.</summary>
/// <param name="hasHeader">
/// True if the file starts with a <see cref="BundleHeader"/>, which contains the hash of the data after it.
/// </param>
internal sealed class ContentVerifier(bool hasHeader) : IDisposable
{
    private readonly IncrementalHash md5 = IncrementalHash.CreateHash(HashAlgorithmName.MD5);
    private readonly byte[] header = new byte[hasHeader ? BundleHeader.Length : 0];
    private int headerLength;

    public void Append(ReadOnlySpan<byte> bytes)
    {
        if (headerLength < header.Length)
        {
            var count = Math.Min(header.Length - headerLength, bytes.Length);
            bytes[..count].CopyTo(header.AsSpan(headerLength));
            headerLength += count;
            bytes = bytes[count..];
        }

        md5.AppendData(bytes);
    }

    /// <summary>Returns an error message for the complete file, or null if it is valid.</summary>
    public string? GetError(DownloadInfo info)
    {
        var actualHash = Utility.ToHash(md5.GetHashAndReset());
        if (!hasHeader)
        {
            return string.IsNullOrEmpty(info.hash) || actualHash == info.hash
                ? null
                : $"Download hash {actualHash} mismatch to {info.hash}";
        }

        var expectedHeader = BundleHeader.Read(header.AsSpan(0, headerLength)) ?? default;
        return expectedHeader.FileLength != info.size ? $"Download size {expectedHeader.FileLength} mismatch to {info.size}"
            : expectedHeader.Hash != actualHash ? $"Download hash {expectedHeader.Hash} mismatch to {info.hash}"
            : null;
    }

    /// <summary>Verifies an existing file. Reads all of it.</summary>
    public static string? GetFileError(DownloadInfo info)
    {
        using var verifier = new ContentVerifier(info.encryption);
        using var file = File.OpenRead(info.savePath);
        var buffer = new byte[32 * 1024];
        while (file.Read(buffer) is > 0 and var count)
        {
            verifier.Append(buffer.AsSpan(0, count));
        }

        return verifier.GetError(info);
    }

    public void Dispose() => md5.Dispose();
}
