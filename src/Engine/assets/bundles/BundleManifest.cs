namespace FleetEngine;

/// <summary>
/// Asset that lists the bundles of a folder and their dependencies, for code that opens bundles itself.
/// </summary>
public sealed class BundleManifest(string name) : Asset(name)
{
    /// <summary>Names of all direct and indirect dependencies, by bundle name.</summary>
    public Dictionary<string, string[]> Bundles { get; set; } = [];

    /// <summary>
    /// Names of all bundles that a bundle depends on, directly or indirectly. Empty for an unlisted bundle.
    /// </summary>
    public IReadOnlyList<string> GetAllDependencies(string bundle) => Bundles.GetValueOrDefault(bundle) ?? [];
}
