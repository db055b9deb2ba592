using FleetEngine;

namespace Orv;

public static class GameObjectHelper
{
    /// <summary>
    /// Returns an object from the <see cref="ReferenceCollector"/>; null if the key is missing or has another type. Throws
    /// if there is no collector.
    /// </summary>
    public static T? Get<T>(this SceneObject gameObject, string key)
        where T : EngineObject
    {
        try
        {
            return gameObject.GetComponent<ReferenceCollector>()!.Get<T>(key);
        }
        catch (Exception exception)
        {
            throw new InvalidOperationException($"获取{gameObject.Name}的ReferenceCollector key失败, key: {key}", exception);
        }
    }
}
