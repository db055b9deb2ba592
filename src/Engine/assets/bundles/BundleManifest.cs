namespace FleetEngine;

/// <summary>An asset that lists the bundles of a folder, for those who open them by name and by themselves.</summary>
public sealed class BundleManifest(string name) : Asset(name)
{
    /// <summary>By the name of each bundle, all others that it needs, directly or through one another.</summary>
    public Dictionary<string, string[]> Bundles { get; set; } = [];

    /// <summary>None for a bundle that is not listed.</summary>
    public IReadOnlyList<string> GetAllDependencies(string bundle) => Bundles.GetValueOrDefault(bundle) ?? [];
}
