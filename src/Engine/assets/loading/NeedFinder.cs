using System.Text.Json;

namespace FleetEngine;

/// <summary>
/// Finds the assets and component classes that an asset depends on, recursively through templates and materials.
/// </summary>
internal sealed class NeedFinder
{
    private static readonly string[] jsonEndings = 
        [AssetEndings.Template, AssetEndings.Material, AssetEndings.Data, AssetEndings.Video];

    private readonly HashSet<string> seen = [];
    private readonly HashSet<string> classes = [];
    private readonly List<(AssetStore Store, string Path)> found = [];

    /// <summary>Prepares all dependencies in parallel.</summary>
    public static void Prepare(IEnumerable<JsonElement> json, AssetStore home)
    {
        var finder = new NeedFinder();
        foreach (var element in json)
        {
            finder.Search(element, home);
        }

        // Preparing classes in parallel would only make them wait for each other's locks. Nothing here waits for this
        // task.
        Task.Run(() => ComponentClass.Prepare(finder.classes));
        Parallel.ForEach(finder.found, static need =>
            need.Store.Prepare(need.Path, AssetLoaders.Find(need.Path, typeof(Asset))));
    }

    private void Search(JsonElement json, AssetStore home)
    {
        switch (json.ValueKind)
        {
            case JsonValueKind.String when json.GetString() is { Length: > 0 } name && seen.Add(name):
                foreach (var (store, path) in CarriedAssets.Locate(name, home))
                {
                    Add(store, path);
                }

                break;
            case JsonValueKind.Array:
                foreach (var element in json.EnumerateArray())
                {
                    Search(element, home);
                }

                break;
            case JsonValueKind.Object:
                foreach (var property in json.EnumerateObject())
                {
                    if (property.Name is [>= 'A' and <= 'Z', ..] name)
                    {
                        classes.Add(name);
                    }

                    Search(property.Value, home);
                }

                break;
        }
    }

    private void Add(AssetStore store, string path)
    {
        if (path.EndsWith(AssetEndings.Scene))
        {
            // The string is an object's name that matches a scene, possibly the scene being read.
            return;
        }

        if (!jsonEndings.Contains(Path.GetExtension(path)))
        {
            found.Add((store, path));
            return;
        }

        try
        {
            Search(new TemplateDocument(store.Files.Read(path)!).Root, store);
        }
        catch (Exception error) when (error is TemplateException or InvalidDataException)
        {
            // Reported when the asset itself is loaded.
        }
    }
}
