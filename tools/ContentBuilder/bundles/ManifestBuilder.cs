using vorpack;

namespace FleetClient.ContentBuilder;

/// <summary>Creates the manifest of a group of bundles.</summary>
internal static class ManifestBuilder
{
    public const string BundleEnding = ".bundle";

    public static Manifest Build(IReadOnlyList<PackedBundle> bundles, BundlePlan plan)
    {
        var manifest = new Manifest { bundleExtension = BundleEnding, version = plan.Version };
        var home = new Dictionary<string, int>();
        for (var i = 0; i < bundles.Count; i++)
        {
            foreach (var path in bundles[i].Assets)
            {
                home.Add(path, i);
                manifest.assets.Add(new ManifestAsset
                {
                    id = manifest.assets.Count,
                    dir = IndexOf(manifest.dirs, Path.GetDirectoryName(path)!.Replace('\\', '/')),
                    name = Path.GetFileName(path),
                    bundle = i,
                });
            }
        }

        var direct = bundles.Select(bundle => bundle.Links.Select(link => home[link.To]).ToHashSet()).ToArray();
        for (var i = 0; i < bundles.Count; i++)
        {
            manifest.bundles.Add(new ManifestBundle
            {
                id = i,
                name = bundles[i].Name,
                size = bundles[i].ToFile(plan.WithHeaders).Length,
                hash = bundles[i].Hash,
                deps = [.. AllNeeds(i, bundle => direct[bundle])],
                isRaw = bundles[i].IsRaw,
            });
        }

        return manifest;
    }

    private static int IndexOf(List<string> folders, string folder)
    {
        var index = folders.IndexOf(folder);
        if (index < 0)
        {
            index = folders.Count;
            folders.Add(folder);
        }

        return index;
    }

    /// <summary>All direct and indirect dependencies of a bundle, without itself.</summary>
    public static SortedSet<T> AllNeeds<T>(T bundle, Func<T, HashSet<T>> direct)
        where T : notnull
    {
        var found = new SortedSet<T>();
        var left = new Stack<T>([bundle]);
        while (left.TryPop(out var next))
        {
            foreach (var need in direct(next).Where(need => !need.Equals(bundle) && found.Add(need)))
            {
                left.Push(need);
            }
        }

        return found;
    }
}
