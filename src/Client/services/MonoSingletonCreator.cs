using System.Reflection;
using FleetEngine;

namespace FleetClient;

/// <summary>Finds or creates the scene objects of <see cref="MonoSingleton{T}"/> components.</summary>
public static class MonoSingletonCreator
{
    /// <summary>
    /// Returns the component from a loaded scene, or creates it at the path of its <see cref="MonoSingletonPath"/>. Null
    /// unless the application is playing.
    /// </summary>
    public static T? CreateMonoSingleton<T>() where T : Component, ISingleton, new()
    {
        if (!App.IsPlaying)
        {
            return null;
        }

        var instance = SceneObject.FindComponent<T>();
        if (instance is null
            && typeof(T).GetCustomAttributes<MonoSingletonPath>(inherit: true).FirstOrDefault() is { } place)
        {
            instance = CreateComponentOnGameObject<T>(place.PathInHierarchy, dontDestroy: true);
        }

        instance ??= AddTo<T>(null, typeof(T).Name, dontDestroy: true);
        instance.OnSingletonInit();
        return instance;
    }

    public static T CreateComponentOnGameObject<T>(string path, bool dontDestroy) where T : Component, new() =>
        AddTo<T>(FindGameObject(path, isBuild: true, dontDestroy), $"Singleton of {typeof(T).Name}", dontDestroy);

    /// <summary>
    /// Finds an object by its path from the scene root. Creates missing objects if <paramref name="isBuild"/> is true.
    /// </summary>
    public static SceneObject? FindGameObject(string path, bool isBuild, bool dontDestroy)
    {
        SceneObject? place = null;
        foreach (var name in path.Split('/', StringSplitOptions.RemoveEmptyEntries))
        {
            var next = place is null ? SceneObject.Find("/" + name) : place.Transform.Find(name)?.Owner;
            if (next is null && !isBuild)
            {
                return null;
            }

            if (next is null)
            {
                next = new SceneObject(name, place?.Transform);
                if (place is null && dontDestroy)
                {
                    next.KeepAcrossScenes();
                }
            }

            place = next;
        }

        return place;
    }

    private static T AddTo<T>(SceneObject? owner, string newName, bool dontDestroy) where T : Component, new()
    {
        if (owner is null)
        {
            owner = new SceneObject(newName);
            if (dontDestroy)
            {
                owner.KeepAcrossScenes();
            }
        }

        return owner.AddComponent<T>();
    }
}
