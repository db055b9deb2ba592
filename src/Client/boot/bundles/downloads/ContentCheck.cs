using System.Security.Cryptography;

namespace vorpack;

/// <summary>Checks the content of a file while it passes by, so that the file need not be read again.</summary>
/// <param name="hasHeader">The hash stands in a <see cref="BundleHeader"/> and is that of what follows it.</param>
internal sealed class ContentCheck(bool hasHeader) : IDisposable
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

    /// <summary>What is wrong with the whole file; null when nothing is.</summary>
    public string? FindFault(DownloadInfo info)
    {
        var hash = Utility.ToHash(md5.GetHashAndReset());
        if (!hasHeader)
        {
            return string.IsNullOrEmpty(info.hash) || hash == info.hash
                ? null
                : $"Download hash {hash} mismatch to {info.hash}";
        }

        var told = BundleHeader.Read(header.AsSpan(0, headerLength)) ?? default;
        return told.FileLength != info.size ? $"Download size {told.FileLength} mismatch to {info.size}"
            : told.Hash != hash ? $"Download hash {told.Hash} mismatch to {info.hash}"
            : null;
    }

    /// <summary>The same for a file that is there; reads all of it.</summary>
    public static string? FindFaultInFile(DownloadInfo info)
    {
        using var check = new ContentCheck(info.encryption);
        using var file = File.OpenRead(info.savePath);
        var buffer = new byte[32 * 1024];
        while (file.Read(buffer) is > 0 and var count)
        {
            check.Append(buffer.AsSpan(0, count));
        }

        return check.FindFault(info);
    }

    public void Dispose() => md5.Dispose();
}
