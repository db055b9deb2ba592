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
    private readonly FileStream file;
    private ContentCheck check;
    private byte? lastByte;

    /// <summary>
    /// Opens an existing partial file. Its last byte is downloaded again, because it may not have been written correctly.
    /// </summary>
    public PartialFile(DownloadInfo info)
    {
        this.info = info;
        Utility.CreateDirectoryIfNecessary(info.savePath);
        file = new FileStream(info.savePath, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.Read, BufferSize);
        check = new ContentCheck(info.encryption);
        if (info.size > 0 && file.Length > info.size)
        {
            file.SetLength(0);
        }

        if (file.Length > 1)
        {
            Take(file.Length - 1);
        }
    }

    /// <summary>Number of bytes in the file.</summary>
    public long Length { get; private set; }

    public bool IsTooLong => info.size > 0 && Length > info.size;

    /// <summary>Discards the content, so that the download starts again from the first byte.</summary>
    public void Restart()
    {
        check.Dispose();
        check = new ContentCheck(info.encryption);
        file.SetLength(0);
        (Length, lastByte) = (0, null);
    }

    public void Write(ReadOnlySpan<byte> bytes)
    {
        Length += bytes.Length;
        if (IsTooLong)
        {
            return;
        }

        check.Append(bytes);
        if (Length == info.size)
        {
            lastByte = bytes[^1];
            bytes = bytes[..^1];
        }

        file.Write(bytes);
    }

    /// <summary>
    /// Verifies and completes the file after the server has sent everything. Returns an error message, or null if the file
    /// is valid. Invalid files are deleted, but files that are too short can be resumed.
    /// </summary>
    public string? Complete()
    {
        var fault = Length == info.size ? check.FindFault(info) : $"Download lenght {Length} mismatch to {info.size}";
        if (fault is null)
        {
            // Everything else must be on disk before the last byte marks the file as valid, in case of a power failure.
            file.Flush(flushToDisk: true);
            file.Write(lastByte is { } last ? [last] : []);
        }

        file.Dispose();
        if (fault is not null && Length >= info.size)
        {
            File.Delete(info.savePath);
        }

        return fault;
    }

    public void Dispose()
    {
        file.Dispose();
        check.Dispose();
    }

    private void Take(long length)
    {
        var buffer = ArrayPool<byte>.Shared.Rent(BufferSize);
        while (Length < length)
        {
            var piece = buffer.AsSpan(0, (int)Math.Min(buffer.Length, length - Length));
            file.ReadExactly(piece);
            check.Append(piece);
            Length += piece.Length;
        }

        ArrayPool<byte>.Shared.Return(buffer);
        file.Position = length;
    }
}
