namespace FleetEngine;

/// <summary>
/// Loads and unloads scenes, identified by name, path or registration index. A normal load destroys all objects except
/// persistent ones; an additive load keeps them.
/// </summary>
public static class Scenes
{
    /// <summary>Name of the scene that is loaded at startup, if it exists.</summary>
    public const string FirstScene = "Main";

    private static readonly List<SceneSource> registeredScenes = [];
    private static readonly List<Scene> loaded = [];
    private static readonly List<SceneLoadOperation> loading = [];

    /// <summary>Raised after a scene's objects have been destroyed.</summary>
    public static event Action<Scene>? Unloaded;

    /// <summary>Scene that new root objects are added to.</summary>
    public static Scene Current { get; private set; } = null!;

    public static IReadOnlyList<Scene> All => loaded;

    /// <summary>Scenes of the package, in order of registration.</summary>
    public static IReadOnlyList<SceneSource> Sources => registeredScenes;

    /// <summary>
    /// Finds scenes that aren't registered, such as those in bundles. Returns null if it doesn't know the name.
    /// </summary>
    public static Func<string, SceneSource?>? Resolver { get; set; }

    internal static Scene PersistentScene { get; private set; } = null!;

    public static void Register(SceneSource source) => registeredScenes.Add(source);

    /// <summary>
    /// Loads a scene. Its objects exist from the next frame on. If the scene is unknown, nothing changes.
    /// </summary>
    public static void Load(string nameOrPath, bool additive = false) => LoadAsync(nameOrPath, additive);

    public static void Load(int index, bool additive = false) =>
        Load(index >= 0 && index < registeredScenes.Count ? registeredScenes[index].Path : $"scene {index}", additive);

    /// <summary>Loads a scene over several frames. Logs an error and returns null if the scene is unknown.</summary>
    public static SceneLoadOperation? LoadAsync(string nameOrPath, bool additive = false)
    {
        if (Find(nameOrPath) is not { } source)
        {
            EngineLog.Error($"Unknown scene '{nameOrPath}'.");
            return null;
        }

        return StartLoading(() => ActivateScene(source, additive));
    }

    /// <summary>Unloads a scene and destroys its objects. Returns null if it isn't loaded or is the only scene.</summary>
    public static SceneLoadOperation? UnloadAsync(string nameOrPath)
    {
        var scene = loaded.FindLast(scene => scene.Name == nameOrPath || scene.Path == nameOrPath);
        if (scene is null || loaded.Count == 1)
        {
            EngineLog.Warning($"The scene '{nameOrPath}' can't be unloaded.");
            return null;
        }

        return StartLoading(() =>
        {
            // This scene or others may have been unloaded in the meantime.
            if (scene.IsValid && loaded.Count > 1)
            {
                Unload(scene);
            }
        });
    }

    internal static SceneSource? Find(string nameOrPath) =>
        registeredScenes.Find(source => source.Name == nameOrPath || source.Path == nameOrPath)
        ?? Resolver?.Invoke(nameOrPath);

    internal static IEnumerable<SceneObject> GetAllRoots()
    {
        foreach (var scene in loaded)
        {
            foreach (var root in scene.Roots)
            {
                yield return root;
            }
        }

        foreach (var root in PersistentScene.Roots)
        {
            yield return root;
        }
    }

    internal static void Reset()
    {
        registeredScenes.Clear();
        loaded.Clear();
        loading.Clear();
        Resolver = null;
        Unloaded = null;
        PersistentScene = new Scene("", "");
        Current = new Scene("", "");
        loaded.Add(Current);
    }

    /// <summary>Advances all scene loads. Runs once per frame.</summary>
    internal static void Update()
    {
        for (var i = 0; i < loading.Count; i++)
        {
            var load = loading[i];
            load.Update();
            if (load.IsDone)
            {
                loading.RemoveAt(i--);
            }
        }
    }

    internal static void ActivateScene(SceneSource source, bool additive)
    {
        var scene = new Scene(source.Name, source.Path);
        var currentAfterLoad = additive ? Current : scene;
        if (!additive)
        {
            foreach (var oldScene in loaded.ToArray())
            {
                Unload(oldScene);
            }

            // Objects that are created while the game sets up the scene are only complete in the next frame.
            ScreenOptions.SkipDraw();
        }

        loaded.Add(scene);
        Current = scene;
        EngineHost.RunAndLogErrors(source.Build);
        Current = currentAfterLoad;
    }

    internal static void DestroyAll()
    {
        foreach (var scene in loaded.ToArray())
        {
            scene.DestroyRoots();
        }

        PersistentScene.DestroyRoots();
    }

    private static SceneLoadOperation StartLoading(Action activate)
    {
        var load = new SceneLoadOperation(activate);
        load.Update();
        loading.Add(load);
        return load;
    }

    private static void Unload(Scene scene)
    {
        scene.DestroyRoots();
        scene.IsValid = false;
        loaded.Remove(scene);
        if (Current == scene && loaded.Count > 0)
        {
            Current = loaded[^1];
        }

        Callbacks.Raise(Unloaded, scene);
    }
}
