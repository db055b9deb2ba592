using FleetEngine;

namespace Orv;

/// <summary>Takes all out of one bundle, past <see cref="ResourcesComponent"/>.</summary>
public static class AssetsBundleHelper
{
    /// <summary>The assets by name, the later one of two with one name; nothing when the bundle can't be loaded.</summary>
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
