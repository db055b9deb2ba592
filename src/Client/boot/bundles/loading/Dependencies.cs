namespace vorpack;

/// <summary>The bundle that holds an asset, and all others that the asset needs.</summary>
public sealed class Dependencies : Loadable
{
    private readonly List<Bundle> bundles = [];

    /// <summary>By the asset's path.</summary>
    public static Dictionary<string, Dependencies> Cache { get; } = [];

    /// <summary>The open bundle that holds the asset; none as soon as any of the bundles has failed.</summary>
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

    /// <summary>Has those fetched again in which something is damaged. What is loaded of them stays usable.</summary>
    public void DiscardDamaged()
    {
        foreach (var bundle in bundles)
        {
            if (bundle.assetBundle is { IsDamaged: true })
            {
                PathManager.Discard(bundle.info);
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
        if (!Versions.GetDependencies(pathOrURL, out var main, out var deps))
        {
            Finish("Dependencies not found");
            return;
        }

        bundles.Add(Bundle.LoadInternal(main!));
        foreach (var dep in deps)
        {
            bundles.Add(Bundle.LoadInternal(dep));
        }
    }

    protected override void OnUpdate()
    {
        if (status != LoadableStatus.Loading)
        {
            return;
        }

        var sum = 0f;
        foreach (var bundle in bundles)
        {
            sum += bundle.progress;
            if (bundle.error.Length > 0)
            {
                Finish(bundle.error);
                return;
            }

            if (!bundle.isDone)
            {
                progress = sum / bundles.Count * 0.5f;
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
