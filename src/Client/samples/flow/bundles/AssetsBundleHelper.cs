using FleetEngine;

namespace Orv;

/// <summary>Loads all assets of a single bundle without <see cref="ResourcesComponent"/>.</summary>
public static class AssetsBundleHelper
{
    /// <summary>
    /// Assets by name. If two have the same name, the later one is returned. Empty if the bundle can't be loaded.
    /// </summary>
    public static Dictionary<string, EngineObject> LoadBundle(string assetBundleName)
    {
        var name = assetBundleName.ToLowerInvariant();
        var assets = new Dictionary<string, EngineObject>();
        if (!Define.IsAsync)
        {
            foreach (var asset in Define.GetAssetPathsFromAssetBundle(name).Select(Define.LoadAssetAtPath))
            {
                assets[asset!.Name] = asset;
            }
        }
        else if (Bundle.Open(PathHelper.FindBundle(name)) is { } bundle)
        {
            foreach (var asset in bundle.LoadAll(typeof(EngineObject)))
            {
                assets[asset.Name] = asset;
            }
        }
        else
        {
            EngineLog.Warning($"assets bundle not found: {name}");
        }

        return assets;
    }
}
