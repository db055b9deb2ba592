using FleetEngine;

namespace Orv;

public static class GameObjectHelper
{
    /// <summary>
    /// What the object's <see cref="ReferenceCollector"/> holds under the key; none when that is missing or of another
    /// kind. Fails when the object has no collector.
    /// </summary>
    public static T? Get<T>(this SceneObject gameObject, string key)
        where T : EngineObject
    {
        try
        {
            return gameObject.GetComponent<ReferenceCollector>()!.Get<T>(key);
        }
        catch (Exception cause)
        {
            throw new InvalidOperationException($"获取{gameObject.Name}的ReferenceCollector key失败, key: {key}", cause);
        }
    }
}
