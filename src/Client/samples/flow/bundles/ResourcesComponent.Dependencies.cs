/*
 * Works out which bundles a bundle needs and the order in which to handle them.
 * GetSortedDependencies walks the dependency tree with CollectDependencies, which gives each
 * bundle a weight, and sorts by it. The loading and unloading methods go through the resulting
 * list, which includes the requested bundle itself.
 */
namespace Orv;

// Dependencies between bundles.
public sealed partial class ResourcesComponent
{
    private readonly Dictionary<string, IReadOnlyList<string>> dependenciesCache = [];

    /// <summary>Direct and indirect dependencies of a bundle.</summary>
    private IReadOnlyList<string> GetDependencies(string assetBundleName)
    {
        if (!dependenciesCache.TryGetValue(assetBundleName, out var dependencies))
        {
            // The result is cached even if there is no manifest yet, and would then stay empty, so
            // the manifest must be set before the first lookup.
            dependencies = Define.IsAsync
                ? AssetBundleManifestObject?.GetAllDependencies(assetBundleName) ?? []
                : Define.GetAssetBundleDependencies(assetBundleName, isRecursive: true);
            dependenciesCache.Add(assetBundleName, dependencies);
        }

        return dependencies;
    }

    /// <summary>Returns a bundle after all of its dependencies, in loading order.</summary>
    /// <exception cref="InvalidOperationException">The dependencies are circular.</exception>
    private string[] GetSortedDependencies(string assetBundleName)
    {
        var weights = new List<(string Name, int Weight)>();
        CollectDependencies([], assetBundleName, weights);
        return [.. weights.OrderBy(static bundle => bundle.Weight).Select(static bundle => bundle.Name)];
    }

    /// <summary>
    /// Adds the dependency count of the visited bundle to its own weight and to that of every
    /// bundle on the path to it. If A needs B and C, and B needs C, then A gets 2 + 1 = 3, B gets 1
    /// and C gets 0, so the order is C, B, A.
    /// </summary>
    private void CollectDependencies(List<string> parents, string assetBundleName, List<(string Name, int Weight)> weights)
    {
        parents.Add(assetBundleName);
        var dependencies = GetDependencies(assetBundleName);
        foreach (var parent in parents)
        {
            var index = weights.FindIndex(bundle => bundle.Name == parent);
            if (index < 0)
            {
                weights.Add((parent, dependencies.Count));
            }
            else
            {
                weights[index] = (parent, weights[index].Weight + dependencies.Count);
            }
        }

        foreach (var dependency in dependencies)
        {
            // A dependency that is already on the current path would make the recursion endless.
            if (parents.Contains(dependency))
            {
                throw new InvalidOperationException($"包有循环依赖，请重新标记: {assetBundleName} {dependency}");
            }

            CollectDependencies(parents, dependency, weights);
        }

        // Leaves only the ancestors in the shared list before the next sibling is visited.
        parents.RemoveAt(parents.Count - 1);
    }
}
