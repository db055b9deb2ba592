namespace FleetEngine;

/// <summary>
/// Assets shipped with the application, found by name without extension ("Audio/MainAM"). For assets in content bundles,
/// which are found by project path, see <see cref="Bundle"/>. Main thread only.
/// </summary>
public static class ApplicationAssets
{
    /// <summary>File name of the bundle in the package folder.</summary>
    public const string PackageFile = "package.bundle";

    private static string? folder;
    private static BundleFile? packageFile;
    private static AssetStore? package;
    private static ILookup<string, string>? pathsByName;

    /// <summary>
    /// Opens the package before the engine starts, for example while the window opens, and begins to decode the named
    /// assets on worker threads.
    /// </summary>
    public static void Prepare(string packageFolder, params IReadOnlyList<string> names)
    {
        Open(packageFolder);
        if (package is { } store && pathsByName is { } paths)
        {
            Task.Run(() => Parallel.ForEach(names.SelectMany(name => paths[name]), path =>
                store.PrepareAsset(path, AssetLoaders.Find(path, typeof(EngineObject)))));
        }
    }

    /// <summary>
    /// Loads an asset of the application. Logs a warning and returns null if no asset has this name and class.
    /// </summary>
    public static T? Load<T>(string name)
        where T : EngineObject => (T?)Load(name, typeof(T));

    public static EngineObject? Load(string name, Type type)
    {
        if (FindPath(name, type) is { } path)
        {
            return package!.Load(path, type);
        }

        EngineLog.Warning($"The application package contains no {type.Name} '{name}'.");
        return null;
    }

    /// <summary>
    /// Frees assets that are no longer referenced. Slow (runs a full garbage collection), so call it between scenes.
    /// </summary>
    public static void UnloadUnused() => AssetStores.UnloadUnused();

    /// <summary>
    /// Finds an asset that another asset refers to, by project path or by the name of an application asset.
    /// </summary>
    /// <param name="preferredStore">Store of the referring asset, searched first.</param>
    internal static EngineObject? Find(string name, Type type, AssetStore? preferredStore)
    {
        foreach (var (store, path) in FindCandidates(name, preferredStore))
        {
            if (AssetLoaders.Find(path, type) is not null)
            {
                return store.Load(path, type);
            }
        }

        return null;
    }

    /// <summary>
    /// Files that a reference may mean; an application asset's name can match several extensions. Thread-safe.
    /// </summary>
    internal static IEnumerable<(AssetStore Store, string Path)> FindCandidates(string name, AssetStore? preferredStore) =>
        AssetStores.FindStore(name, preferredStore) is { } store ? [(store, name)]
        : pathsByName is { } paths ? paths[name].Select(static path => (package!, path))
        : [];

    /// <summary>Opens the application's package, if there is one, and registers its scenes.</summary>
    internal static void Begin(string packageFolder)
    {
        Scenes.Resolver = AssetStores.FindScene;
        Open(packageFolder);
        RegisterScenes();
    }

    internal static void UsePackage(AssetStore store)
    {
        SetPackage(store);
        RegisterScenes();
    }

    internal static void End()
    {
        Bundle.End();
        if (package is not null)
        {
            AssetStores.Remove(package);
            package.DestroyAll();
            packageFile?.Dispose();
            (folder, packageFile, package, pathsByName) = (null, null, null, null);
        }
    }

    private static void SetPackage(AssetStore store)
    {
        package = store;
        AssetStores.Add(store);
        pathsByName = store.Files.Paths.ToLookup(static path => Path.ChangeExtension(path, null));
    }

    private static void RegisterScenes()
    {
        foreach (var scene in package?.Scenes ?? [])
        {
            Scenes.Register(scene);
        }
    }

    private static void Open(string packageFolder)
    {
        if (folder == packageFolder)
        {
            return;
        }

        End();
        var path = Path.Combine(packageFolder, PackageFile);
        if (File.Exists(path) && (packageFile = BundleFile.TryOpen(path)) is not null)
        {
            folder = packageFolder;
            SetPackage(new AssetStore(PackageFile, packageFile));
        }
    }

    private static string? FindPath(string name, Type type) =>
        pathsByName?[name].FirstOrDefault(path => AssetLoaders.Find(path, type) is not null);
}
