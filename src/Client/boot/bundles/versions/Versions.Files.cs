namespace vorpack;

/// <summary>Checks which content files exist locally.</summary>
public static partial class Versions
{
    /// <summary>
    /// Returns true if the bundle file exists and is valid. Checks the size first, and the hash if the size differs or
    /// <see cref="VerifyMode"/> requires it.
    /// </summary>
    /// <param name="checkStreamingAssets">True to accept bundles shipped with the application.</param>
    public static bool IsDownloaded(ManifestBundle bundle, bool checkStreamingAssets)
    {
        if (OfflineMode || (checkStreamingAssets && IsStreamingAsset(bundle.nameWithAppendHash)))
        {
            return true;
        }

        var file = new FileInfo(Downloader.GetDownloadDataPath(bundle.nameWithAppendHash));
        if (!file.Exists || file.Length < bundle.size)
        {
            return false;
        }

        return (file.Length == bundle.size && VerifyMode == VerifyMode.Size) || HasValidHash(bundle, file);
    }

    /// <summary>Returns true if the bundle of an asset exists and is valid.</summary>
    /// <param name="checkDependencies">True to check the bundles it depends on as well.</param>
    public static bool IsDownloaded(string path, bool checkDependencies) =>
        GetDependencies(path, out var mainBundle, out var dependencies)
        && IsDownloaded(mainBundle!, checkStreamingAssets: true)
        && (!checkDependencies || dependencies.All(static dependency => IsDownloaded(dependency, checkStreamingAssets: true)));

    /// <summary>Creates the download description of a content file.</summary>
    /// <param name="fastVerify">True to accept an existing file of the right size without checking its hash.</param>
    public static DownloadInfo GetDownloadInfo(string fileName, string hash, long size, bool fastVerify) => new()
    {
        savePath = Downloader.GetDownloadDataPath(fileName),
        url = Downloader.GetDownloadURL(fileName),
        hash = hash,
        size = size,
        fastVerify = fastVerify && VerifyMode == VerifyMode.Size,
    };

    /// <summary>Creates the download description of a bundle or raw file.</summary>
    public static DownloadInfo GetDownloadInfo(ManifestBundle bundle)
    {
        var info = GetDownloadInfo(bundle.nameWithAppendHash, bundle.hash, bundle.size, fastVerify: true);
        (info.bundle, info.encryption) = (bundle.name, EncryptionEnabled && !bundle.isRaw);
        return info;
    }

    /// <summary>Compares the file's hash with that in the manifest. Slow, because it reads the whole file.</summary>
    internal static bool HasValidHash(ManifestBundle bundle, FileInfo file)
    {
        using var stream = file.OpenRead();
        return bundle.isRaw || !EncryptionEnabled
            ? Utility.ComputeHash(stream) == bundle.hash
            : BundleHeader.Read(stream) is { } header
                && header.FileLength >= file.Length
                && Utility.ComputeHash(stream) == header.Hash;
    }
}
