namespace vorpack;

/// <summary>Which files of the content are there.</summary>
public static partial class Versions
{
    /// <summary>Whether a bundle's file can be used: by its length when that is right, else by its hash.</summary>
    /// <param name="checkStreamingAssets">Whether one that ships with the application counts.</param>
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

    /// <summary>The same for the bundle of an asset.</summary>
    /// <param name="checkDependencies">Whether all bundles that it needs must be there too.</param>
    public static bool IsDownloaded(string path, bool checkDependencies) =>
        GetDependencies(path, out var main, out var deps)
        && IsDownloaded(main!, checkStreamingAssets: true)
        && (!checkDependencies || deps.All(static dep => IsDownloaded(dep, checkStreamingAssets: true)));

    /// <summary>What to fetch for a file of the content.</summary>
    /// <param name="fastVerify">Whether a file that is there already is known by its length.</param>
    public static DownloadInfo GetDownloadInfo(string file, string hash, long size, bool fastVerify) => new()
    {
        savePath = Downloader.GetDownloadDataPath(file),
        url = Downloader.GetDownloadURL(file),
        hash = hash,
        size = size,
        fastVerify = fastVerify && VerifyMode == VerifyMode.Size,
    };

    /// <summary>The same for a bundle or a raw file.</summary>
    public static DownloadInfo GetDownloadInfo(ManifestBundle record)
    {
        var info = GetDownloadInfo(record.nameWithAppendHash, record.hash, record.size, fastVerify: true);
        (info.bundle, info.encryption) = (record.name, EncryptionEnabled && !record.isRaw);
        return info;
    }

    /// <summary>Reads the whole file.</summary>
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
