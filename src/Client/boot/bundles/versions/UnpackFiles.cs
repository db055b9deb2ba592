using System.Text;

namespace vorpack;

/// <summary>
/// Extracts content files from an archive to the download folder on a background thread. For each file, the archive
/// contains bundle name, file name, hash, size and data.
/// </summary>
public sealed class UnpackFiles : Operation
{
    private readonly byte[] readBuffer = new byte[4096];
    private volatile string currentFile = "";
    private volatile bool hasNewFile;
    private volatile float currentProgress;
    private Task<string?>? unpackTask;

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
        unpackTask = Task.Run(() => UnpackAsync(manifests));
    }

    protected override void Update()
    {
        progress = currentProgress;
        if (hasNewFile)
        {
            hasNewFile = false;
            updated?.Invoke(currentFile, progress);
        }

        if (unpackTask!.IsCompleted)
        {
            Finish(unpackTask.Exception?.InnerException!.Message ?? unpackTask.Result);
        }
    }

    private async Task<string?> UnpackAsync(Manifest[] manifests)
    {
        if (!File.Exists(name))
        {
            return "File not found.";
        }

        using var archive = new BinaryReader(File.OpenRead(name), Encoding.UTF8);
        var limiter = new BandwidthLimiter(TimeProvider.System);
        string? errorMessage = null;
        while (errorMessage is null && archive.BaseStream.Position < archive.BaseStream.Length)
        {
            var bundleName = archive.ReadString();
            var bundle = Array.Find(manifests, manifest => manifest.Contains(bundleName))?.GetBundle(bundleName);
            var info = new DownloadInfo
            {
                bundle = bundleName,
                savePath = Downloader.GetDownloadDataPath(archive.ReadString()),
                hash = archive.ReadString(),
                size = archive.ReadInt64(),
                encryption = Versions.EncryptionEnabled && bundle is { isRaw: false },
            };
            errorMessage = bundle is null ? null
                : bundle.size != info.size ? "getBundle.size != size"
                : bundle.hash != info.hash ? "getBundle.crc != crc"
                : null;
            if (errorMessage is null)
            {
                (currentFile, hasNewFile) = (Path.GetFileName(info.savePath), true);
                errorMessage = await UnpackAsync(archive.BaseStream, info, limiter);
            }
        }

        return errorMessage;
    }

    private async Task<string?> UnpackAsync(Stream archive, DownloadInfo info, BandwidthLimiter limiter)
    {
        if (info.downloadedSize == info.size && ContentVerifier.GetFileError(info) is null)
        {
            archive.Seek(info.size, SeekOrigin.Current);
            return null;
        }

        using var file = new PartialFile(info);
        file.Restart();
        while (Math.Min(readBuffer.Length, info.size - file.Length) is > 0 and var remaining
            && archive.Read(readBuffer, 0, (int)remaining) is > 0 and var count)
        {
            file.Write(readBuffer.AsSpan(0, count));
            currentProgress = (float)archive.Position / archive.Length;
            await limiter.ThrottleAsync(count, MaxBandwidth, CancellationToken.None);
        }

        return file.Complete();
    }
}
