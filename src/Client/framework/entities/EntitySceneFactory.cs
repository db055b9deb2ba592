namespace Orv;

public static class EntitySceneFactory
{
    public static Scene CreateScene(
        long id, long instanceId, int zone, SceneType sceneType, string name, Entity? parent = null) =>
        new(id, instanceId, zone, sceneType, name, parent);

    public static Scene CreateScene(
        long instanceId, int zone, SceneType sceneType, string name, Entity? parent = null) =>
        new(instanceId, zone, sceneType, name, parent);

    /// <summary>Makes a scene with a fresh instance id, which is its id too.</summary>
    public static Scene CreateScene(int zone, SceneType sceneType, string name, Entity? parent = null) =>
        new(IdGenerater.Instance.GenerateInstanceId(), zone, sceneType, name, parent);
}
