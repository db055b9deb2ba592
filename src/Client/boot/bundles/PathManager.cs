using FleetEngine;

namespace vorpack;

/// <summary>Locations of content files: installed with the game, in the download folder or on the content server.</summary>
public static class PathManager
{
    /// <summary>
    /// Folder name of desktop content on the servers. The content is the same for all desktop systems, so Linux and macOS
    /// use it too.
    /// </summary>
    public const string DesktopPlatform = "Windows";

    private const string BundlesFolder = "Bundles";

    private static string temporaryPath = "";

    /// <summary>Cache of bundle locations by file name. Contains only bundles that exist on this machine.</summary>
    public static Dictionary<string, string> BundleWithPathOrUrLs { get; } = [];

    /// <summary>Folder of the content shipped with the application.</summary>
    public static string PlayerDataPath { get; private set; } = "";

    /// <summary>Prefix that turns a local path into a URL.</summary>
    public static string LocalProtocol { get; private set; } = "";

    /// <summary>Folder on the content server that versions and files are downloaded from.</summary>
    public static string PlatformName { get; set; } = DesktopPlatform;

    /// <summary>True if corrupt files were found and deleted since startup.</summary>
    public static bool HasDeletedCorruptFiles { get; private set; }

    public static string GetPlayerDataPath(string fileName) => $"{PlayerDataPath}/{fileName}";

    public static string GetPlayerDataURL(string fileName) => $"{LocalProtocol}{PlayerDataPath}/{fileName}";

    /// <summary>Path of a temporary file, which may be deleted at any time. Creates the folder if needed.</summary>
    public static string GetTemporaryPath(string fileName) => PrepareFilePath(temporaryPath, fileName);

    /// <summary>Returns the local path of a bundle, or the URL to download it from if it isn't on this machine.</summary>
    public static string GetBundlePathOrURL(ManifestBundle bundle)
    {
        var fileName = bundle.nameWithAppendHash;
        if (BundleWithPathOrUrLs.TryGetValue(fileName, out var cachedPath))
        {
            return cachedPath;
        }

        if (Versions.IsStreamingAsset(fileName) || Versions.OfflineMode)
        {
            return BundleWithPathOrUrLs[fileName] = GetPlayerDataPath(
                Versions.EncryptionEnabled && Versions.UseBinary ? Versions.EncryptionData : fileName);
        }

        // Don't cache a URL: the file may be downloaded in the meantime, and the server may change.
        return Versions.IsDownloaded(bundle, checkStreamingAssets: false)
            ? BundleWithPathOrUrLs[fileName] = Downloader.GetDownloadDataPath(fileName)
            : Downloader.GetDownloadURL(fileName);
    }

    public static void SetBundlePathOrURl(string fileName, string url) => BundleWithPathOrUrLs[fileName] = url;

    /// <summary>
    /// Deletes a corrupt file so that it will be downloaded again. Returns false if it wasn't downloaded or downloads are
    /// disabled.
    /// </summary>
    internal static bool TryDeleteCorruptFile(ManifestBundle bundle)
    {
        var fileName = bundle.nameWithAppendHash;
        var filePath = Downloader.GetDownloadDataPath(fileName);
        if (!Bundle.AutoUpdate || Versions.OfflineMode || BundleWithPathOrUrLs.GetValueOrDefault(fileName) != filePath)
        {
            return false;
        }

        Logger.W("{0} is corrupt and will be downloaded again.", fileName);
        File.Delete(filePath);
        BundleWithPathOrUrLs.Remove(fileName);
        HasDeletedCorruptFiles = true;
        return true;
    }

    /// <summary>Replaces an alias by the actual path of the asset. Other paths don't change.</summary>
    public static void GetActualPath(ref string path)
    {
        foreach (var manifest in Versions.Manifests)
        {
            if (manifest.GetActualPath(path, out var actualPath))
            {
                path = actualPath;
                return;
            }
        }
    }

    /// <summary>Path of a file in a folder. Creates the folder if needed.</summary>
    /// <exception cref="ArgumentException">The file name points outside the folder.</exception>
    internal static string PrepareFilePath(string folder, string fileName)
    {
        if (!ContentName.IsSafe(fileName))
        {
            throw new ArgumentException($"'{fileName}' is not a valid file name in {folder}.", nameof(fileName));
        }

        Directory.CreateDirectory(folder);
        return $"{folder}/{fileName}";
    }

    internal static void Begin(Folders folders)
    {
        LocalProtocol = OperatingSystem.IsWindows() ? "file:///" : OperatingSystem.IsMacOS() ? "file://" : "";
        PlayerDataPath = $"{Path.GetFullPath(folders.Package)}/{BundlesFolder}";
        Downloader.DownloadDataPath = $"{folders.Persistent}/{BundlesFolder}";
        temporaryPath = folders.Cache;
        PlatformName = Utility.GetPlatformName() is var platformName and not Utility.UnknownPlatform ? platformName
            : DesktopPlatform;
        BundleWithPathOrUrLs.Clear();
        HasDeletedCorruptFiles = false;
    }
}
