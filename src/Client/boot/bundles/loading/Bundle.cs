using FleetEngine;
using EngineBundle = FleetEngine.Bundle;

namespace vorpack;

/// <summary>
/// Handle of a bundle file, shared by all assets in it. Loading a newer version of a bundle closes the older one.
/// </summary>
public abstract class Bundle : Loadable
{
    /// <summary>Handles of all bundles in use, by file name.</summary>
    public static Dictionary<string, Bundle> Cache { get; } = [];

    /// <summary>Open bundles by name. All versions of a bundle have the same name.</summary>
    public static Dictionary<string, EngineBundle> AssetBundles { get; } = [];

    /// <summary>True to download bundles that aren't on this machine.</summary>
    public static bool AutoUpdate { get; set; } = true;

    /// <summary>Custom factory for handles, called with path or URL and the bundle's record. Null by default.</summary>
    public static Func<string, ManifestBundle, Bundle>? customLoader { get; set; }

    public required ManifestBundle info { get; init; }

    public EngineBundle? assetBundle { get; private set; }

    /// <summary>Returns the shared handle of a bundle. Starts to load the bundle if necessary.</summary>
    /// <exception cref="FileNotFoundException">The file is missing and downloads are disabled.</exception>
    internal static Bundle LoadInternal(ManifestBundle bundle)
    {
        if (!Cache.TryGetValue(bundle.nameWithAppendHash, out var handle))
        {
            if (AssetBundles.Remove(bundle.name, out var previousBundle))
            {
                previousBundle.Close(destroyAssets: false);
            }

            handle = Create(PathManager.GetBundlePathOrURL(bundle), bundle);
            Cache.Add(bundle.nameWithAppendHash, handle);
        }

        handle.Load();
        return handle;
    }

    protected void OnLoaded(EngineBundle? openedBundle)
    {
        assetBundle = openedBundle;
        Finish(openedBundle is null ? "assetBundle == null" : null);
        if (openedBundle is not null)
        {
            AssetBundles[info.name] = openedBundle;
        }
    }

    /// <summary>Starts opening a bundle file.</summary>
    protected LoadRequest<EngineBundle> OpenAsync(string path) =>
        EngineBundle.OpenAsync(path, (long)Versions.GetOffset(info, path));

    protected override void OnUnload()
    {
        Cache.Remove(info.nameWithAppendHash);
        assetBundle?.Close(destroyAssets: true);
        if (AssetBundles.GetValueOrDefault(info.name) == assetBundle)
        {
            AssetBundles.Remove(info.name);
        }
    }

    private static Bundle Create(string url, ManifestBundle bundle) =>
        customLoader is { } customFactory ? customFactory(url, bundle)
        : !IsUrl(url) ? new LocalBundle { pathOrURL = url, info = bundle }
        : AutoUpdate ? new DownloadBundle { pathOrURL = url, info = bundle }
        : throw new FileNotFoundException($"未开启自动更新，找不到文件:{url}");

    private static bool IsUrl(string url) =>
        url.StartsWith("http://") || url.StartsWith("https://") || url.StartsWith("ftp://");
}
