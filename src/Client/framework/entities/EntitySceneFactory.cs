namespace Orv;

public static class EntitySceneFactory
{
    public static Scene CreateScene(
        long id, long instanceId, int zone, SceneType sceneType, string name, Entity? parent = null) =>
        new(id, instanceId, zone, sceneType, name, parent);

    public static Scene CreateScene(
        long instanceId, int zone, SceneType sceneType, string name, Entity? parent = null) =>
        new(instanceId, zone, sceneType, name, parent);

    /// <summary>Creates a scene with a new instance id, which is also used as its id.</summary>
    public static Scene CreateScene(int zone, SceneType sceneType, string name, Entity? parent = null) =>
        new(IdGenerater.Instance.GenerateInstanceId(), zone, sceneType, name, parent);
}
