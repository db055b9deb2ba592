namespace FleetEngine;

/// <summary>
/// The assets carried in the application, found by name ("Audio/MainAM") without their ending. Those in bundles are
/// found by project path, see <see cref="Bundle"/>. Main thread only.
/// </summary>
public static class CarriedAssets
{
    /// <summary>The bundle in the package folder that holds them.</summary>
    public const string PackageFile = "package.bundle";

    private static string? folder;
    private static BundleFile? file;
    private static AssetStore? package;
    private static ILookup<string, string>? pathsByName;

    /// <summary>
    /// Opens the application's assets before there is an engine, such as while its window opens, and does the slow parts
    /// of some on other threads.
    /// </summary>
    public static void Prepare(string packageFolder, params IReadOnlyList<string> names)
    {
        Open(packageFolder);
        if (package is { } store && pathsByName is { } paths)
        {
            Task.Run(() => Parallel.ForEach(names.SelectMany(name => paths[name]), path =>
                store.Prepare(path, AssetLoaders.Find(path, typeof(EngineObject)))));
        }
    }

    /// <summary>
    /// An asset of the application; none, with a line in the log, when there is none of this name and class.
    /// </summary>
    public static T? Load<T>(string name)
        where T : EngineObject => (T?)Load(name, typeof(T));

    public static EngineObject? Load(string name, Type type)
    {
        if (FindPath(name, type) is { } path)
        {
            return package!.Load(path, type);
        }

        EngineLog.Warning($"The application carries no {type.Name} '{name}'.");
        return null;
    }

    /// <summary>Whether the application carries anything of this name.</summary>
    public static bool Contains(string name) => pathsByName?.Contains(name) == true;

    /// <summary>Lets go of assets that nothing uses any more. Takes a while, so best between scenes.</summary>
    public static void UnloadUnused() => AssetStores.UnloadUnused();

    /// <summary>
    /// An asset that another one refers to, by project path or by the name of one that the application carries.
    /// </summary>
    /// <param name="home">Where the other one is; asked first.</param>
    internal static EngineObject? Find(string name, Type type, AssetStore? home)
    {
        foreach (var (store, path) in Locate(name, home))
        {
            if (AssetLoaders.Find(path, type) is not null)
            {
                return store.Load(path, type);
            }
        }

        return null;
    }

    /// <summary>The files that a reference may mean. Any thread.</summary>
    internal static IEnumerable<(AssetStore Store, string Path)> Locate(string name, AssetStore? home) =>
        AssetStores.Holding(name, home) is { } store ? [(store, name)]
        : pathsByName is { } paths ? paths[name].Select(static path => (package!, path))
        : [];

    /// <summary>Opens the application's own assets, if it has any, and makes its scenes known.</summary>
    internal static void Begin(string packageFolder)
    {
        Scenes.Resolver = AssetStores.FindScene;
        Open(packageFolder);
        RegisterScenes();
    }

    internal static void Use(AssetStore store)
    {
        Take(store);
        RegisterScenes();
    }

    internal static void End()
    {
        Bundle.End();
        if (package is not null)
        {
            AssetStores.Remove(package);
            package.DestroyAll();
            file?.Dispose();
            (folder, file, package, pathsByName) = (null, null, null, null);
        }
    }

    private static void Take(AssetStore store)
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
        if (File.Exists(path) && (file = BundleFile.TryOpen(path)) is not null)
        {
            folder = packageFolder;
            Take(new AssetStore(PackageFile, file));
        }
    }

    private static string? FindPath(string name, Type type) =>
        pathsByName?[name].FirstOrDefault(path => AssetLoaders.Find(path, type) is not null);
}
