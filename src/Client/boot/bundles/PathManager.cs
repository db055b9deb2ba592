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

    private const string Folder = "Bundles";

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
    public static bool HasDiscarded { get; private set; }

    public static string GetPlayerDataPath(string file) => $"{PlayerDataPath}/{file}";

    public static string GetPlayerDataURL(string file) => $"{LocalProtocol}{PlayerDataPath}/{file}";

    /// <summary>Path of a temporary file, which may be deleted at any time. Creates the folder if needed.</summary>
    public static string GetTemporaryPath(string file) => Below(temporaryPath, file);

    /// <summary>Returns the local path of a bundle, or the URL to download it from if it isn't on this machine.</summary>
    public static string GetBundlePathOrURL(ManifestBundle record)
    {
        var name = record.nameWithAppendHash;
        if (BundleWithPathOrUrLs.TryGetValue(name, out var known))
        {
            return known;
        }

        if (Versions.IsStreamingAsset(name) || Versions.OfflineMode)
        {
            return BundleWithPathOrUrLs[name] = GetPlayerDataPath(
                Versions.EncryptionEnabled && Versions.UseBinary ? Versions.EncryptionData : name);
        }

        // Don't cache a URL: the file may be downloaded in the meantime, and the server may change.
        return Versions.IsDownloaded(record, checkStreamingAssets: false)
            ? BundleWithPathOrUrLs[name] = Downloader.GetDownloadDataPath(name)
            : Downloader.GetDownloadURL(name);
    }

    public static void SetBundlePathOrURl(string key, string url) => BundleWithPathOrUrLs[key] = url;

    /// <summary>
    /// Deletes a corrupt file so that it will be downloaded again. Returns false if it wasn't downloaded or downloads are
    /// disabled.
    /// </summary>
    internal static bool Discard(ManifestBundle record)
    {
        var name = record.nameWithAppendHash;
        var file = Downloader.GetDownloadDataPath(name);
        if (!Bundle.AutoUpdate || Versions.OfflineMode || BundleWithPathOrUrLs.GetValueOrDefault(name) != file)
        {
            return false;
        }

        Logger.W("{0} is corrupt and will be downloaded again.", name);
        File.Delete(file);
        BundleWithPathOrUrLs.Remove(name);
        HasDiscarded = true;
        return true;
    }

    /// <summary>Replaces an alias by the actual path of the asset. Other paths don't change.</summary>
    public static void GetActualPath(ref string path)
    {
        foreach (var manifest in Versions.Manifests)
        {
            if (manifest.GetActualPath(path, out var actual))
            {
                path = actual;
                return;
            }
        }
    }

    /// <summary>Path of a file in a folder. Creates the folder if needed.</summary>
    /// <exception cref="ArgumentException">The file name points outside the folder.</exception>
    internal static string Below(string folder, string file)
    {
        if (!ContentName.IsSafe(file))
        {
            throw new ArgumentException($"'{file}' is not a valid file name in {folder}.", nameof(file));
        }

        Directory.CreateDirectory(folder);
        return $"{folder}/{file}";
    }

    internal static void Begin(Folders folders)
    {
        LocalProtocol = OperatingSystem.IsWindows() ? "file:///" : OperatingSystem.IsMacOS() ? "file://" : "";
        PlayerDataPath = $"{Path.GetFullPath(folders.Package)}/{Folder}";
        Downloader.DownloadDataPath = $"{folders.Persistent}/{Folder}";
        temporaryPath = folders.Cache;
        PlatformName = Utility.GetPlatformName() is var name and not Utility.UnknownPlatform ? name : DesktopPlatform;
        BundleWithPathOrUrLs.Clear();
        HasDiscarded = false;
    }
}
