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
            && typeof(T).GetCustomAttributes<MonoSingletonPath>(inherit: true).FirstOrDefault() is { } pathAttribute)
        {
            instance = CreateComponentOnGameObject<T>(pathAttribute.PathInHierarchy, keepAcrossScenes: true);
        }

        instance ??= AddTo<T>(null, typeof(T).Name, keepAcrossScenes: true);
        instance.OnSingletonInit();
        return instance;
    }

    public static T CreateComponentOnGameObject<T>(string path, bool keepAcrossScenes) where T : Component, new() =>
        AddTo<T>(FindGameObject(path, createMissing: true, keepAcrossScenes), $"Singleton of {typeof(T).Name}", keepAcrossScenes);

    /// <summary>
    /// Finds an object by its path from the scene root. Creates missing objects if <paramref name="createMissing"/> is true.
    /// </summary>
    public static SceneObject? FindGameObject(string path, bool createMissing, bool keepAcrossScenes)
    {
        SceneObject? parent = null;
        foreach (var name in path.Split('/', StringSplitOptions.RemoveEmptyEntries))
        {
            var child = parent is null ? SceneObject.Find("/" + name) : parent.Transform.Find(name)?.Owner;
            if (child is null && !createMissing)
            {
                return null;
            }

            if (child is null)
            {
                child = new SceneObject(name, parent?.Transform);
                if (parent is null && keepAcrossScenes)
                {
                    child.KeepAcrossScenes();
                }
            }

            parent = child;
        }

        return parent;
    }

    private static T AddTo<T>(SceneObject? owner, string objectName, bool keepAcrossScenes) where T : Component, new()
    {
        if (owner is null)
        {
            owner = new SceneObject(objectName);
            if (keepAcrossScenes)
            {
                owner.KeepAcrossScenes();
            }
        }

        return owner.AddComponent<T>();
    }
}
