/*
 * Describes a group of packed bundles as a manifest in which assets, folders and bundles refer to
 * each other by index. Build first numbers all assets and then resolves the links between bundles
 * with FindDependencies, which works on any sortable key and also serves the samples.
 */
using vorpack;

namespace FleetClient.ContentBuilder;

/// <summary>Creates the manifest of a group of bundles.</summary>
internal static class ManifestBuilder
{
    public const string BundleExtension = ".bundle";

    /// <summary>
    /// The index of a bundle in the list becomes its id, so callers can match both by position.
    /// Every link must lead to an asset in one of these bundles, otherwise the lookup throws.
    /// </summary>
    public static Manifest Build(IReadOnlyList<PackedBundle> bundles, BundlePlan plan)
    {
        var manifest = new Manifest { bundleExtension = BundleExtension, version = plan.Version };
        var bundleIndices = new Dictionary<string, int>();
        for (var i = 0; i < bundles.Count; i++)
        {
            foreach (var path in bundles[i].Assets)
            {
                // Throws if two bundles contain the same path, so each asset has exactly one
                // bundle.
                bundleIndices.Add(path, i);
                manifest.assets.Add(new ManifestAsset
                {
                    id = manifest.assets.Count,
                    dir = IndexOf(manifest.dirs, Path.GetDirectoryName(path)!.Replace('\\', '/')),
                    name = Path.GetFileName(path),
                    bundle = i,
                });
            }
        }

        // Needs the complete index, because a bundle may link to a later one. Links inside a
        // bundle yield its own index, which FindDependencies drops.
        var directDependencies =
            bundles.Select(bundle => bundle.Links.Select(link => bundleIndices[link.To]).ToHashSet()).ToArray();
        for (var i = 0; i < bundles.Count; i++)
        {
            manifest.bundles.Add(new ManifestBundle
            {
                id = i,
                name = bundles[i].Name,
                size = bundles[i].ToFile(plan.WithHeaders).Length,
                hash = bundles[i].Hash,
                deps = [.. FindDependencies(i, bundle => directDependencies[bundle])],
                isRaw = bundles[i].IsRaw,
            });
        }

        return manifest;
    }

    /// <summary>
    /// Returns the position of a folder and appends it if it is new, so that assets of the same
    /// folder share one entry.
    /// </summary>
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
    public static SortedSet<T> FindDependencies<T>(T bundle, Func<T, HashSet<T>> getDependencies)
        where T : notnull
    {
        var dependencies = new SortedSet<T>();
        var pending = new Stack<T>([bundle]);
        while (pending.TryPop(out var next))
        {
            // Only newly added dependencies are followed, so cycles end. With 0 → 1, 1 → 2 and 2 →
            // 0, bundle 0 gets {1, 2}.
            foreach (var dependency in getDependencies(next)
                .Where(dependency => !dependency.Equals(bundle) && dependencies.Add(dependency)))
            {
                pending.Push(dependency);
            }
        }

        return dependencies;
    }
}
