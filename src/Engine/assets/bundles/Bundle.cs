namespace FleetEngine;

/// <summary>
/// An open asset bundle: a file, or a section of a larger file. Assets are loaded by project path and class, and cached.
/// They may refer to assets in any other open bundle. Main thread only.
/// </summary>
public sealed class Bundle
{
    /// <summary>Open bundles by file and offset. The value is null while a bundle is being opened.</summary>
    private static readonly Dictionary<(string File, long Offset), Bundle?> openBundles = [];

    private readonly (string File, long Offset) key;
    private readonly BundleFile file;
    private readonly AssetStore store;

    private Bundle((string File, long Offset) place, BundleFile file)
    {
        (this.key, this.file) = (place, file);
        store = new AssetStore(Path.GetFileName(place.File), file);
        AssetStores.Add(store);
    }

    /// <summary>Scenes in the bundle. While it is open, <see cref="FleetEngine.Scenes"/> finds them too.</summary>
    public IReadOnlyList<SceneSource> Scenes => store.Scenes;

    /// <summary>True once a damaged file was found while reading.</summary>
    public bool IsDamaged => file.IsDamaged;

    public bool IsOpen => openBundles.GetValueOrDefault(key) == this;

    /// <summary>Opens a bundle. Logs an error and returns null if it is damaged, missing or already open.</summary>
    /// <param name="path">File that contains the bundle.</param>
    /// <param name="offset">Position of the bundle in the file, in bytes.</param>
    public static Bundle? Open(string path, long offset = 0)
    {
        var key = (Path.GetFullPath(path), offset);
        return TryReserve(key) ? Enter(key, BundleFile.TryOpen(path, offset)) : null;
    }

    /// <summary>Like <see cref="Open"/>, but reads the file list on another thread.</summary>
    public static LoadRequest<Bundle> OpenAsync(string path, long offset = 0)
    {
        var key = (Path.GetFullPath(path), offset);
        if (!TryReserve(key))
        {
            return new LoadRequest<Bundle>(static _ => { }, static () => null);
        }

        BundleFile? file = null;
        return new LoadRequest<Bundle>(_ => file = BundleFile.TryOpen(path, offset), () => Enter(key, file));
    }

    /// <summary>
    /// Keeps a file with many bundles open, so that all of them can still be opened after a build has replaced the file.
    /// Ends when the engine shuts down or the method is called with another file.
    /// </summary>
    public static void KeepOpen(string path) => BundleFile.KeepOpen(path);

    public static void CloseAll(bool destroyAssets)
    {
        foreach (var bundle in openBundles.Values.ToArray())
        {
            bundle?.Close(destroyAssets);
        }
    }

    /// <summary>
    /// Closes all bundles when the engine shuts down. Bundles that are still being opened are forgotten, because they
    /// will never finish.
    /// </summary>
    internal static void End()
    {
        CloseAll(destroyAssets: true);
        openBundles.Clear();
        BundleFile.CloseShared();
    }

    /// <summary>Loads an asset. Logs a warning and returns null if no asset has this path and class.</summary>
    public T? Load<T>(string path)
        where T : EngineObject => (T?)Load(path, typeof(T));

    public EngineObject? Load(string path, Type type) => store.Load(path, type);

    public LoadRequest<EngineObject> LoadAsync(string path, Type type) => store.LoadAsync(path, type);

    /// <summary>Loads an asset, followed by its parts: the files whose paths start with this path and "#".</summary>
    public LoadRequest<IReadOnlyList<EngineObject>> LoadWithPartsAsync(string path, Type type) =>
        store.LoadAllAsync(type, assetPath => assetPath == path || assetPath.StartsWith(path + "#"));

    /// <summary>Loads all assets of a class, sorted by path.</summary>
    public IReadOnlyList<EngineObject> LoadAll(Type type) => store.LoadAll(type, static _ => true);

    public LoadRequest<IReadOnlyList<EngineObject>> LoadAllAsync(Type type) =>
        store.LoadAllAsync(type, static _ => true);

    /// <summary>Closes the bundle. It can then be opened again.</summary>
    /// <param name="destroyAssets">
    /// True to destroy the loaded assets too. False keeps them usable; a later call with true still destroys them.
    /// </param>
    public void Close(bool destroyAssets)
    {
        if (IsOpen)
        {
            openBundles.Remove(key);
            AssetStores.Remove(store);
        }

        // Kept assets may still read from the file. It is closed when the last of them is garbage-collected.
        if (destroyAssets)
        {
            file.Dispose();
            store.DestroyAll();
        }
    }

    private static bool TryReserve((string File, long Offset) key)
    {
        if (openBundles.TryAdd(key, null))
        {
            return true;
        }

        EngineLog.Error($"The bundle {key.File} is already open.");
        return false;
    }

    private static Bundle? Enter((string File, long Offset) key, BundleFile? file)
    {
        if (file is null)
        {
            openBundles.Remove(key);
            return null;
        }

        var bundle = new Bundle(key, file);
        openBundles[key] = bundle;
        return bundle;
    }
}
