namespace FleetEngine;

/// <summary>All open asset stores, those of the application and of bundles, newest first.</summary>
internal static class AssetStores
{
    // Never modified, only replaced, because other threads read it.
    private static volatile AssetStore[] stores = [];

    public static void Add(AssetStore store) => stores = [store, .. stores];

    public static void Remove(AssetStore store) => stores = [.. stores.Where(other => other != store)];

    /// <summary>Finds the store that contains a file. Null if there is none. Thread-safe.</summary>
    /// <param name="preferredStore">Store to search before all others.</param>
    public static AssetStore? FindStore(string path, AssetStore? preferredStore = null) =>
        preferredStore?.Files.Contains(path) == true ? preferredStore : Array.Find(stores, store => store.Files.Contains(path));

    public static SceneSource? FindScene(string nameOrPath) => stores
        .SelectMany(static store => store.Scenes)
        .FirstOrDefault(scene => scene.Path == nameOrPath || scene.Name == nameOrPath);

    /// <summary>Frees assets that are no longer referenced, and returns their memory to the operating system.</summary>
    public static void UnloadUnused()
    {
        // Separate calls, so that no local variable keeps an asset alive during the collection.
        Array.ForEach(stores, static store => store.Release());
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        GC.WaitForPendingFinalizers();
        Array.ForEach(stores, static store => store.RestoreReleased());
    }
}
