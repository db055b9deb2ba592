using FleetEngine;

namespace vorpack;

/// <summary>
/// Where the files of the library lie: in the package, in the download folder or on the content server.
/// </summary>
public static class PathManager
{
    /// <summary>
    /// What content servers call the content for desktops. It is the same for all of them, so one folder serves Linux
    /// and macOS as well.
    /// </summary>
    public const string DesktopPlatform = "Windows";

    private const string Folder = "Bundles";

    private static string temporaryPath = "";

    /// <summary>Bundles that are known to lie on this machine, by the names of their files.</summary>
    public static Dictionary<string, string> BundleWithPathOrUrLs { get; } = [];

    /// <summary>The folder with the content that ships with the application.</summary>
    public static string PlayerDataPath { get; private set; } = "";

    /// <summary>Turns a path into an address when put before it.</summary>
    public static string LocalProtocol { get; private set; } = "";

    /// <summary>
    /// The one setting that says whose content is fetched: the folder of the content server that versions and files
    /// come from.
    /// </summary>
    public static string PlatformName { get; set; } = DesktopPlatform;

    /// <summary>Damaged files were found since the start, and thrown away.</summary>
    public static bool HasDiscarded { get; private set; }

    public static string GetPlayerDataPath(string file) => $"{PlayerDataPath}/{file}";

    public static string GetPlayerDataURL(string file) => $"{LocalProtocol}{PlayerDataPath}/{file}";

    /// <summary>A place for a file that may be deleted at any time. Its folder is there.</summary>
    public static string GetTemporaryPath(string file) => Below(temporaryPath, file);

    /// <summary>The file to open for a bundle, or the address to fetch it from first.</summary>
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

        // An address is not kept: the file may come by another way, and the server may change.
        return Versions.IsDownloaded(record, checkStreamingAssets: false)
            ? BundleWithPathOrUrLs[name] = Downloader.GetDownloadDataPath(name)
            : Downloader.GetDownloadURL(name);
    }

    public static void SetBundlePathOrURl(string key, string url) => BundleWithPathOrUrLs[key] = url;

    /// <summary>
    /// Throws a damaged file away, so that it is fetched anew for the next who needs it. False when it is not one that
    /// was fetched, or nothing may be fetched.
    /// </summary>
    internal static bool Discard(ManifestBundle record)
    {
        var name = record.nameWithAppendHash;
        var file = Downloader.GetDownloadDataPath(name);
        if (!Bundle.AutoUpdate || Versions.OfflineMode || BundleWithPathOrUrLs.GetValueOrDefault(name) != file)
        {
            return false;
        }

        Logger.W("{0} is damaged and will be fetched again.", name);
        File.Delete(file);
        BundleWithPathOrUrLs.Remove(name);
        HasDiscarded = true;
        return true;
    }

    /// <summary>Replaces another name for an asset by its path.</summary>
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

    /// <summary>The file of this name below a folder, which is made when it is missing.</summary>
    /// <exception cref="ArgumentException">The name leads out of the folder.</exception>
    internal static string Below(string folder, string file)
    {
        if (!ContentName.IsSafe(file))
        {
            throw new ArgumentException($"'{file}' is no name for a file in {folder}.", nameof(file));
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
