using System.Buffers;

namespace vorpack;

/// <summary>
/// A file that is downloaded in parts, possibly over several sessions. Its last byte is written only after the content was
/// verified, so a file of full length is always valid.
/// </summary>
internal sealed class PartialFile : IDisposable
{
    private const int BufferSize = 64 * 1024;

    private readonly DownloadInfo info;
    private readonly FileStream stream;
    private ContentVerifier verifier;
    private byte? lastByte;

    /// <summary>
    /// Opens an existing partial file. Its last byte is downloaded again, because it may not have been written correctly.
    /// </summary>
    public PartialFile(DownloadInfo info)
    {
        this.info = info;
        Utility.CreateDirectoryIfNecessary(info.savePath);
        stream = new FileStream(info.savePath, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.Read, BufferSize);
        verifier = new ContentVerifier(info.encryption);
        if (info.size > 0 && stream.Length > info.size)
        {
            stream.SetLength(0);
        }

        if (stream.Length > 1)
        {
            HashExistingBytes(stream.Length - 1);
        }
    }

    /// <summary>Number of bytes in the file.</summary>
    public long Length { get; private set; }

    public bool IsTooLong => info.size > 0 && Length > info.size;

    /// <summary>Discards the content, so that the download starts again from the first byte.</summary>
    public void Restart()
    {
        verifier.Dispose();
        verifier = new ContentVerifier(info.encryption);
        stream.SetLength(0);
        (Length, lastByte) = (0, null);
    }

    public void Write(ReadOnlySpan<byte> bytes)
    {
        Length += bytes.Length;
        if (IsTooLong)
        {
            return;
        }

        verifier.Append(bytes);
        if (Length == info.size)
        {
            lastByte = bytes[^1];
            bytes = bytes[..^1];
        }

        stream.Write(bytes);
    }

    /// <summary>
    /// Verifies and completes the file after the server has sent everything. Returns an error message, or null if the file
    /// is valid. Invalid files are deleted, but files that are too short can be resumed.
    /// </summary>
    public string? Complete()
    {
        var error = Length == info.size ? verifier.GetError(info) : $"Download lenght {Length} mismatch to {info.size}";
        if (error is null)
        {
            // Everything else must be on disk before the last byte marks the file as valid, in case of a power failure.
            stream.Flush(flushToDisk: true);
            stream.Write(lastByte is { } last ? [last] : []);
        }

        stream.Dispose();
        if (error is not null && Length >= info.size)
        {
            File.Delete(info.savePath);
        }

        return error;
    }

    public void Dispose()
    {
        stream.Dispose();
        verifier.Dispose();
    }

    private void HashExistingBytes(long existingLength)
    {
        var buffer = ArrayPool<byte>.Shared.Rent(BufferSize);
        while (Length < existingLength)
        {
            var chunk = buffer.AsSpan(0, (int)Math.Min(buffer.Length, existingLength - Length));
            stream.ReadExactly(chunk);
            verifier.Append(chunk);
            Length += chunk.Length;
        }

        ArrayPool<byte>.Shared.Return(buffer);
        stream.Position = existingLength;
    }
}
