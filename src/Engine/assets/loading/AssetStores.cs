namespace FleetEngine;

/// <summary>All sets of assets that are open: the application's own and those of bundles, youngest first.</summary>
internal static class AssetStores
{
    // Replaced as a whole: other threads look up what they can prepare.
    private static volatile AssetStore[] all = [];

    public static void Add(AssetStore store) => all = [store, .. all];

    public static void Remove(AssetStore store) => all = [.. all.Where(other => other != store)];

    /// <summary>The set that holds a file. Any thread.</summary>
    /// <param name="first">Asked before all others.</param>
    public static AssetStore? Holding(string path, AssetStore? first = null) =>
        first?.Files.Contains(path) == true ? first : Array.Find(all, store => store.Files.Contains(path));

    public static SceneSource? FindScene(string nameOrPath) => all
        .SelectMany(static store => store.Scenes)
        .FirstOrDefault(scene => scene.Path == nameOrPath || scene.Name == nameOrPath);

    /// <summary>Lets go of assets that nothing uses any more, and gives their memory back to the system.</summary>
    public static void UnloadUnused()
    {
        // In calls of their own, so that nothing here still refers to an asset when the collector looks.
        Array.ForEach(all, static store => store.Release());
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        GC.WaitForPendingFinalizers();
        Array.ForEach(all, static store => store.TakeBack());
    }
}
