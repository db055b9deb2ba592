using System.Text;

namespace vorpack;

/// <summary>
/// Extracts content files from an archive to the download folder on a background thread. For each file, the archive
/// contains bundle name, file name, hash, size and data.
/// </summary>
public sealed class UnpackFiles : Operation
{
    private readonly byte[] readBuffer = new byte[4096];
    private volatile string message = "";
    private volatile bool dirty;
    private volatile float done;
    private Task<string?>? work;

    /// <summary>Raised when the extraction of the next file has begun, with its name and the overall progress.</summary>
    public Action<string, float>? updated;

    /// <summary>Maximum extraction speed in bytes per second.</summary>
    public static long MaxBandwidth { get; set; } = 10485760;

    /// <summary>Local path of the archive to extract.</summary>
    public required string name { get; init; }

    public override void Start()
    {
        base.Start();
        Manifest[] manifests = [.. Versions.Manifests];
        work = Task.Run(() => UnpackAsync(manifests));
    }

    protected override void Update()
    {
        progress = done;
        if (dirty)
        {
            dirty = false;
            updated?.Invoke(message, progress);
        }

        if (work!.IsCompleted)
        {
            Finish(work.Exception?.InnerException!.Message ?? work.Result);
        }
    }

    private async Task<string?> UnpackAsync(Manifest[] manifests)
    {
        if (!File.Exists(name))
        {
            return "File not found.";
        }

        using var archive = new BinaryReader(File.OpenRead(name), Encoding.UTF8);
        var cap = new BandwidthCap(TimeProvider.System);
        string? fault = null;
        while (fault is null && archive.BaseStream.Position < archive.BaseStream.Length)
        {
            var bundle = archive.ReadString();
            var record = Array.Find(manifests, manifest => manifest.Contains(bundle))?.GetBundle(bundle);
            var info = new DownloadInfo
            {
                bundle = bundle,
                savePath = Downloader.GetDownloadDataPath(archive.ReadString()),
                hash = archive.ReadString(),
                size = archive.ReadInt64(),
                encryption = Versions.EncryptionEnabled && record is { isRaw: false },
            };
            fault = record is null ? null
                : record.size != info.size ? "getBundle.size != size"
                : record.hash != info.hash ? "getBundle.crc != crc"
                : null;
            if (fault is null)
            {
                (message, dirty) = (Path.GetFileName(info.savePath), true);
                fault = await UnpackAsync(archive.BaseStream, info, cap);
            }
        }

        return fault;
    }

    private async Task<string?> UnpackAsync(Stream archive, DownloadInfo info, BandwidthCap cap)
    {
        if (info.downloadedSize == info.size && ContentCheck.FindFaultInFile(info) is null)
        {
            archive.Seek(info.size, SeekOrigin.Current);
            return null;
        }

        using var file = new PartialFile(info);
        file.Restart();
        while (Math.Min(readBuffer.Length, info.size - file.Length) is > 0 and var left
            && archive.Read(readBuffer, 0, (int)left) is > 0 and var count)
        {
            file.Write(readBuffer.AsSpan(0, count));
            done = (float)archive.Position / archive.Length;
            await cap.CountAsync(count, MaxBandwidth, CancellationToken.None);
        }

        return file.Complete();
    }
}
