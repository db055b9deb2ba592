using System.Buffers;

namespace vorpack;

/// <summary>
/// A file that comes in pieces, perhaps on several days. The byte that makes it complete is written only when the whole
/// content was found right: a file of full length is a good one.
/// </summary>
internal sealed class PartialFile : IDisposable
{
    private const int BufferSize = 64 * 1024;

    private readonly DownloadInfo info;
    private readonly FileStream file;
    private ContentCheck check;
    private byte? lastByte;

    /// <summary>
    /// Opens what is there of the file. Its last byte counts as missing, for it may not have been written well.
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

    /// <summary>The bytes that have come so far.</summary>
    public long Length { get; private set; }

    public bool IsTooLong => info.size > 0 && Length > info.size;

    /// <summary>Begins again with an empty file.</summary>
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
    /// Ends the file when the server has nothing more to send. What is wrong with it is told and the file deleted,
    /// except that one which is too short can go on later.
    /// </summary>
    public string? Complete()
    {
        var fault = Length == info.size ? check.FindFault(info) : $"Download lenght {Length} mismatch to {info.size}";
        if (fault is null)
        {
            // All before the last byte must outlast a power failure, or that would promise too much.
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
