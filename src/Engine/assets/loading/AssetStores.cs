namespace FleetEngine;

/// <summary>All open asset stores, those of the application and of bundles, newest first.</summary>
internal static class AssetStores
{
    // Never modified, only replaced, because other threads read it.
    private static volatile AssetStore[] all = [];

    public static void Add(AssetStore store) => all = [store, .. all];

    public static void Remove(AssetStore store) => all = [.. all.Where(other => other != store)];

    /// <summary>Finds the store that contains a file. Null if there is none. Thread-safe.</summary>
    /// <param name="first">Store to search before all others.</param>
    public static AssetStore? Holding(string path, AssetStore? first = null) =>
        first?.Files.Contains(path) == true ? first : Array.Find(all, store => store.Files.Contains(path));

    public static SceneSource? FindScene(string nameOrPath) => all
        .SelectMany(static store => store.Scenes)
        .FirstOrDefault(scene => scene.Path == nameOrPath || scene.Name == nameOrPath);

    /// <summary>Frees assets that are no longer referenced, and returns their memory to the operating system.</summary>
    public static void UnloadUnused()
    {
        // Separate calls, so that no local variable keeps an asset alive during the collection.
        Array.ForEach(all, static store => store.Release());
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        GC.WaitForPendingFinalizers();
        Array.ForEach(all, static store => store.TakeBack());
    }
}
