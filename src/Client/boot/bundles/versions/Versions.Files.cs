namespace vorpack;

/// <summary>Checks which content files exist locally.</summary>
public static partial class Versions
{
    /// <summary>
    /// Returns true if the bundle file exists and is valid. Checks the size first, and the hash if the size differs or
    /// <see cref="VerifyMode"/> requires it.
    /// </summary>
    /// <param name="checkStreamingAssets">True to accept bundles shipped with the application.</param>
    public static bool IsDownloaded(ManifestBundle record, bool checkStreamingAssets)
    {
        if (OfflineMode || (checkStreamingAssets && IsStreamingAsset(record.nameWithAppendHash)))
        {
            return true;
        }

        var file = new FileInfo(Downloader.GetDownloadDataPath(record.nameWithAppendHash));
        if (!file.Exists || file.Length < record.size)
        {
            return false;
        }

        return (file.Length == record.size && VerifyMode == VerifyMode.Size) || HasRightHash(record, file);
    }

    /// <summary>Returns true if the bundle of an asset exists and is valid.</summary>
    /// <param name="checkDependencies">True to check the bundles it depends on as well.</param>
    public static bool IsDownloaded(string path, bool checkDependencies) =>
        GetDependencies(path, out var main, out var deps)
        && IsDownloaded(main!, checkStreamingAssets: true)
        && (!checkDependencies || deps.All(static dep => IsDownloaded(dep, checkStreamingAssets: true)));

    /// <summary>Creates the download description of a content file.</summary>
    /// <param name="fastVerify">True to accept an existing file of the right size without checking its hash.</param>
    public static DownloadInfo GetDownloadInfo(string file, string hash, long size, bool fastVerify) => new()
    {
        savePath = Downloader.GetDownloadDataPath(file),
        url = Downloader.GetDownloadURL(file),
        hash = hash,
        size = size,
        fastVerify = fastVerify && VerifyMode == VerifyMode.Size,
    };

    /// <summary>Creates the download description of a bundle or raw file.</summary>
    public static DownloadInfo GetDownloadInfo(ManifestBundle record)
    {
        var info = GetDownloadInfo(record.nameWithAppendHash, record.hash, record.size, fastVerify: true);
        (info.bundle, info.encryption) = (record.name, EncryptionEnabled && !record.isRaw);
        return info;
    }

    /// <summary>Compares the file's hash with that in the manifest. Slow, because it reads the whole file.</summary>
    internal static bool HasRightHash(ManifestBundle record, FileInfo file)
    {
        using var stream = file.OpenRead();
        return record.isRaw || !EncryptionEnabled
            ? Utility.ComputeHash(stream) == record.hash
            : BundleHeader.Read(stream) is { } header
                && header.FileLength >= file.Length
                && Utility.ComputeHash(stream) == header.Hash;
    }
}
