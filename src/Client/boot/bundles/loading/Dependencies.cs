namespace vorpack;

/// <summary>The bundle that contains an asset, and all bundles that the asset depends on.</summary>
public sealed class Dependencies : Loadable
{
    private readonly List<Bundle> bundles = [];

    /// <summary>Dependencies of all assets in use, by asset path.</summary>
    public static Dictionary<string, Dependencies> Cache { get; } = [];

    /// <summary>Bundle that contains the asset. Null if it or one of the dependencies failed to load.</summary>
    public FleetEngine.Bundle? assetBundle => error.Length == 0 ? bundles.FirstOrDefault()?.assetBundle : null;

    public static Dependencies Load(string path)
    {
        if (!Cache.TryGetValue(path, out var handle))
        {
            Cache[path] = handle = new Dependencies { pathOrURL = path };
        }

        handle.Load();
        return handle;
    }

    /// <summary>
    /// Deletes the files of corrupt bundles so that they will be downloaded again. Assets already loaded from them stay
    /// usable.
    /// </summary>
    public void DeleteCorruptBundles()
    {
        foreach (var bundle in bundles)
        {
            if (bundle.assetBundle is { IsDamaged: true })
            {
                PathManager.TryDeleteCorruptFile(bundle.info);
            }
        }
    }

    protected internal override void LoadImmediate()
    {
        if (!isDone)
        {
            bundles.ForEach(static bundle => bundle.LoadImmediate());
            Update();
        }
    }

    protected override void OnLoad()
    {
        if (!Versions.GetDependencies(pathOrURL, out var mainBundle, out var dependencies))
        {
            Finish("Dependencies not found");
            return;
        }

        bundles.Add(Bundle.LoadInternal(mainBundle!));
        foreach (var dependency in dependencies)
        {
            bundles.Add(Bundle.LoadInternal(dependency));
        }
    }

    protected override void OnUpdate()
    {
        if (status != LoadableStatus.Loading)
        {
            return;
        }

        var totalProgress = 0f;
        foreach (var bundle in bundles)
        {
            totalProgress += bundle.progress;
            if (bundle.error.Length > 0)
            {
                Finish(bundle.error);
                return;
            }

            if (!bundle.isDone)
            {
                progress = totalProgress / bundles.Count * 0.5f;
                return;
            }
        }

        Finish(assetBundle is null ? "assetBundle == null" : null);
    }

    protected override void OnUnload()
    {
        bundles.ForEach(static bundle => bundle.ReleaseIfLoaded());
        bundles.Clear();
        Cache.Remove(pathOrURL);
    }
}
