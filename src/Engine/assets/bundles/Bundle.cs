namespace FleetEngine;

/// <summary>
/// A file of assets, or a part of a file, that has been opened. Assets are asked for by project path and class, and
/// made once. What they refer to may be in any other open bundle. Main thread only.
/// </summary>
public sealed class Bundle
{
    /// <summary>By file and offset; those that are being opened count already.</summary>
    private static readonly Dictionary<(string File, long Offset), Bundle?> Known = [];

    private readonly (string File, long Offset) place;
    private readonly BundleFile file;
    private readonly AssetStore store;

    private Bundle((string File, long Offset) place, BundleFile file)
    {
        (this.place, this.file) = (place, file);
        store = new AssetStore(Path.GetFileName(place.File), file);
        AssetStores.Add(store);
    }

    /// <summary>The project paths of all files.</summary>
    public IReadOnlyCollection<string> Paths => file.Paths;

    /// <summary>The scenes in it. While the bundle is open, <see cref="FleetEngine.Scenes"/> finds them too.</summary>
    public IReadOnlyList<SceneSource> Scenes => store.Scenes;

    /// <summary>Something in it could not be read as it was written.</summary>
    public bool IsDamaged => file.IsDamaged;

    public bool IsOpen => Known.GetValueOrDefault(place) == this;

    /// <summary>Opens a bundle. None, with an error in the log, when it is damaged, missing or open already.</summary>
    /// <param name="path">The file that holds it.</param>
    /// <param name="offset">Where in the file it begins.</param>
    public static Bundle? Open(string path, long offset = 0)
    {
        var place = (Path.GetFullPath(path), offset);
        return Reserve(place) ? Enter(place, BundleFile.TryOpen(path, offset)) : null;
    }

    /// <summary>Opens a bundle over some frames.</summary>
    public static LoadRequest<Bundle> OpenAsync(string path, long offset = 0)
    {
        var place = (Path.GetFullPath(path), offset);
        if (!Reserve(place))
        {
            return new LoadRequest<Bundle>(static _ => { }, static () => null);
        }

        BundleFile? file = null;
        return new LoadRequest<Bundle>(_ => file = BundleFile.TryOpen(path, offset), () => Enter(place, file));
    }

    public static void CloseAll(bool withAssets)
    {
        foreach (var bundle in Known.Values.ToArray())
        {
            bundle?.Close(withAssets);
        }
    }

    /// <summary>Closes all at the engine's end. What is still being opened never gets there, so its place is free.</summary>
    internal static void End()
    {
        CloseAll(withAssets: true);
        Known.Clear();
    }

    /// <summary>Loads an asset; none, with a line in the log, when there is none of this path and class.</summary>
    public T? Load<T>(string path)
        where T : EngineObject => (T?)Load(path, typeof(T));

    public EngineObject? Load(string path, Type type) => store.Load(path, type);

    public LoadRequest<EngineObject> LoadAsync(string path, Type type) => store.LoadAsync(path, type);

    /// <summary>An asset, then what belongs to it: the files whose paths are this one, "#" and a name.</summary>
    public LoadRequest<IReadOnlyList<EngineObject>> LoadWithPartsAsync(string path, Type type) =>
        store.LoadAllAsync(type, other => other == path || other.StartsWith(path + "#"));

    /// <summary>Every asset of a class, in the order of the paths.</summary>
    public IReadOnlyList<EngineObject> LoadAll(Type type) => store.LoadAll(type, static _ => true);

    public LoadRequest<IReadOnlyList<EngineObject>> LoadAllAsync(Type type) =>
        store.LoadAllAsync(type, static _ => true);

    /// <summary>Closes the file; it can be opened again then.</summary>
    /// <param name="withAssets">Destroys what was loaded, now or in a later call. Otherwise that stays usable.</param>
    public void Close(bool withAssets)
    {
        if (IsOpen)
        {
            Known.Remove(place);
            AssetStores.Remove(store);
        }

        // Assets that stay may still read from the file, which closes with the last of them.
        if (withAssets)
        {
            file.Dispose();
            store.DestroyAll();
        }
    }

    private static bool Reserve((string File, long Offset) place)
    {
        if (Known.TryAdd(place, null))
        {
            return true;
        }

        EngineLog.Error($"The bundle {place.File} is open already.");
        return false;
    }

    private static Bundle? Enter((string File, long Offset) place, BundleFile? file)
    {
        if (file is null)
        {
            Known.Remove(place);
            return null;
        }

        var bundle = new Bundle(place, file);
        Known[place] = bundle;
        return bundle;
    }
}
