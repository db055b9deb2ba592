using FleetEngine;

namespace Orv;

/// <summary>
/// Asset loader of the samples: loads bundles by name with their dependencies, and counts references. Battles and the lobby
/// use <see cref="VorpackLoader"/> instead. Bundle names are in lower case, except for that of the manifest bundle.
/// </summary>
public sealed partial class ResourcesComponent : Entity, IAwake
{
    private const string ManifestBundle = "StreamingAssets";
    private const string Manifest = "AssetBundleManifest";

    private readonly Dictionary<string, Dictionary<string, EngineObject>> resourceCache = [];
    private readonly Dictionary<string, ABInfo> bundles = [];

    public static ResourcesComponent? Instance { get; private set; }

    public BundleManifest? AssetBundleManifestObject { get; set; }

    internal Dictionary<int, string> IntToStringDict { get; } = [];

    internal Dictionary<string, string> StringToABDict { get; } = [];

    internal Dictionary<string, string> BundleNameToLowerDict { get; } = new() { [ManifestBundle] = ManifestBundle };

    /// <exception cref="InvalidOperationException">The asset isn't loaded.</exception>
    public EngineObject GetAsset(string bundleName, string prefab) =>
        resourceCache.GetValueOrDefault(bundleName.BundleNameToLower())?.GetValueOrDefault(prefab)
        ?? throw new InvalidOperationException($"not found asset: {bundleName} {prefab}");

    /// <inheritdoc cref="GetAsset"/>
    public Dictionary<string, EngineObject> GetBundleAll(string bundleName) =>
        resourceCache.GetValueOrDefault(bundleName.BundleNameToLower())
        ?? throw new InvalidOperationException($"not found asset: {bundleName}");

    /// <summary>True if the bundle is loaded. The name is case-sensitive.</summary>
    public bool Contains(string bundleName) => bundles.ContainsKey(bundleName);

    /// <summary>Names and reference counts of all loaded bundles, one per line.</summary>
    public string DebugString() => string.Concat(bundles.Values.Select(static info => $"{info.Name}:{info.RefCount}\n"));

    public override void Dispose()
    {
        if (IsDisposed)
        {
            return;
        }

        foreach (var info in bundles.Values)
        {
            info.AssetBundle?.Close(destroyAssets: true);
        }

        base.Dispose();
        Instance = null;
        bundles.Clear();
        resourceCache.Clear();
        IntToStringDict.Clear();
        StringToABDict.Clear();
        BundleNameToLowerDict.Clear();
    }

    internal void Awake()
    {
        Instance = this;
        if (Define.IsAsync)
        {
            LoadOneBundle(ManifestBundle);
            AssetBundleManifestObject = (BundleManifest)GetAsset(ManifestBundle, Manifest);
        }
    }

    private void AddResource(string bundleName, string assetName, EngineObject resource)
    {
        if (!resourceCache.TryGetValue(bundleName, out var assets))
        {
            resourceCache.Add(bundleName, assets = []);
        }

        assets[assetName] = resource;
    }
}

public sealed class ResourcesComponentAwakeSystem : AwakeSystem<ResourcesComponent>
{
    protected override void Awake(ResourcesComponent self) => self.Awake();
}
