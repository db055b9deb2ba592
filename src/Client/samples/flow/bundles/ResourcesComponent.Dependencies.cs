namespace Orv;

// Dependencies between bundles.
public sealed partial class ResourcesComponent
{
    private readonly Dictionary<string, IReadOnlyList<string>> dependenciesCache = [];

    /// <summary>Direct and indirect dependencies of a bundle.</summary>
    private IReadOnlyList<string> GetDependencies(string assetBundleName)
    {
        if (!dependenciesCache.TryGetValue(assetBundleName, out var needs))
        {
            needs = Define.IsAsync
                ? AssetBundleManifestObject?.GetAllDependencies(assetBundleName) ?? []
                : Define.GetAssetBundleDependencies(assetBundleName, recursive: true);
            dependenciesCache.Add(assetBundleName, needs);
        }

        return needs;
    }

    /// <summary>Returns a bundle after all of its dependencies, in loading order.</summary>
    /// <exception cref="InvalidOperationException">The dependencies are circular.</exception>
    private string[] GetSortedDependencies(string assetBundleName)
    {
        var weights = new List<(string Name, int Weight)>();
        CollectDependencies([], assetBundleName, weights);
        return [.. weights.OrderBy(static one => one.Weight).Select(static one => one.Name)];
    }

    private void CollectDependencies(List<string> parents, string assetBundleName, List<(string Name, int Weight)> weights)
    {
        parents.Add(assetBundleName);
        var needs = GetDependencies(assetBundleName);
        foreach (var parent in parents)
        {
            var place = weights.FindIndex(one => one.Name == parent);
            if (place < 0)
            {
                weights.Add((parent, needs.Count));
            }
            else
            {
                weights[place] = (parent, weights[place].Weight + needs.Count);
            }
        }

        foreach (var need in needs)
        {
            if (parents.Contains(need))
            {
                throw new InvalidOperationException($"包有循环依赖，请重新标记: {assetBundleName} {need}");
            }

            CollectDependencies(parents, need, weights);
        }

        parents.RemoveAt(parents.Count - 1);
    }
}
