using FleetEngine;
using EngineBundle = FleetEngine.Bundle;

namespace vorpack;

/// <summary>
/// A bundle file with one handle for all assets that need it. A newer version of it closes the older one.
/// </summary>
public abstract class Bundle : Loadable
{
    /// <summary>By the name of the file.</summary>
    public static Dictionary<string, Bundle> Cache { get; } = [];

    /// <summary>The open bundles by their names, which all versions of a bundle share.</summary>
    public static Dictionary<string, EngineBundle> AssetBundles { get; } = [];

    /// <summary>Whether bundles that are missing on this machine are fetched.</summary>
    public static bool AutoUpdate { get; set; } = true;

    /// <summary>Makes handles in another way, from address and record; none by default.</summary>
    public static Func<string, ManifestBundle, Bundle>? customLoader { get; set; }

    public required ManifestBundle info { get; init; }

    public EngineBundle? assetBundle { get; private set; }

    /// <exception cref="FileNotFoundException">The file is missing, and may not be fetched.</exception>
    internal static Bundle LoadInternal(ManifestBundle record)
    {
        if (!Cache.TryGetValue(record.nameWithAppendHash, out var handle))
        {
            if (AssetBundles.Remove(record.name, out var older))
            {
                older.Close(withAssets: false);
            }

            handle = Create(PathManager.GetBundlePathOrURL(record), record);
            Cache.Add(record.nameWithAppendHash, handle);
        }

        handle.Load();
        return handle;
    }

    protected void OnLoaded(EngineBundle? opened)
    {
        assetBundle = opened;
        Finish(opened is null ? "assetBundle == null" : null);
        if (opened is not null)
        {
            AssetBundles[info.name] = opened;
        }
    }

    /// <summary>Begins to open a file.</summary>
    protected LoadRequest<EngineBundle> OpenAsync(string path) =>
        EngineBundle.OpenAsync(path, (long)Versions.GetOffset(info, path));

    protected override void OnUnload()
    {
        Cache.Remove(info.nameWithAppendHash);
        assetBundle?.Close(withAssets: true);
        if (AssetBundles.GetValueOrDefault(info.name) == assetBundle)
        {
            AssetBundles.Remove(info.name);
        }
    }

    private static Bundle Create(string url, ManifestBundle record) =>
        customLoader is { } create ? create(url, record)
        : !IsAddress(url) ? new LocalBundle { pathOrURL = url, info = record }
        : AutoUpdate ? new DownloadBundle { pathOrURL = url, info = record }
        : throw new FileNotFoundException($"未开启自动更新，找不到文件:{url}");

    private static bool IsAddress(string url) =>
        url.StartsWith("http://") || url.StartsWith("https://") || url.StartsWith("ftp://");
}
