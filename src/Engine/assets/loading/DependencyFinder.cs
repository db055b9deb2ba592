using System.Text.Json;

namespace FleetEngine;

/// <summary>
/// Finds the assets and component classes that an asset depends on, recursively through templates and materials.
/// </summary>
internal sealed class DependencyFinder
{
    private static readonly string[] jsonExtensions = 
        [AssetExtensions.Template, AssetExtensions.Material, AssetExtensions.Data, AssetExtensions.Video];

    private readonly HashSet<string> visited = [];
    private readonly HashSet<string> componentNames = [];
    private readonly List<(AssetStore Store, string Path)> dependencies = [];

    /// <summary>Prepares all dependencies in parallel.</summary>
    public static void PrepareDependencies(IEnumerable<JsonElement> json, AssetStore preferredStore)
    {
        var finder = new DependencyFinder();
        foreach (var element in json)
        {
            finder.FindDependencies(element, preferredStore);
        }

        // Preparing classes in parallel would only make them wait for each other's locks. Nothing here waits for this
        // task.
        Task.Run(() => ComponentClass.PrepareCopiers(finder.componentNames));
        Parallel.ForEach(finder.dependencies, static dependency =>
            dependency.Store.PrepareAsset(dependency.Path, AssetLoaders.Find(dependency.Path, typeof(Asset))));
    }

    private void FindDependencies(JsonElement json, AssetStore referringStore)
    {
        switch (json.ValueKind)
        {
            case JsonValueKind.String when json.GetString() is { Length: > 0 } name && visited.Add(name):
                foreach (var (store, path) in ApplicationAssets.FindCandidates(name, referringStore))
                {
                    AddDependency(store, path);
                }

                break;
            case JsonValueKind.Array:
                foreach (var element in json.EnumerateArray())
                {
                    FindDependencies(element, referringStore);
                }

                break;
            case JsonValueKind.Object:
                foreach (var property in json.EnumerateObject())
                {
                    if (property.Name is [>= 'A' and <= 'Z', ..] name)
                    {
                        componentNames.Add(name);
                    }

                    FindDependencies(property.Value, referringStore);
                }

                break;
        }
    }

    private void AddDependency(AssetStore store, string path)
    {
        if (path.EndsWith(AssetExtensions.Scene))
        {
            // The string is an object's name that matches a scene, possibly the scene being read.
            return;
        }

        if (!jsonExtensions.Contains(Path.GetExtension(path)))
        {
            dependencies.Add((store, path));
            return;
        }

        try
        {
            FindDependencies(new TemplateDocument(store.Files.Read(path)!).Root, store);
        }
        catch (Exception error) when (error is TemplateException or InvalidDataException)
        {
            // Reported when the asset itself is loaded.
        }
    }
}
