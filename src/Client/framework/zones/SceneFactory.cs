using Orv.EventType;

namespace Orv;

/// <summary>Makes the scenes that battles live in.</summary>
public static class SceneFactory
{
    /// <summary>A registered scene of this zone with all that a battle expects in it.</summary>
    public static Scene CreateZoneScene(int zone, string name, Entity parent)
    {
        var scene = EntitySceneFactory.CreateScene(zone, SceneType.Zone, name, parent);
        scene.AddComponent<ZoneSceneFlagComponent>();
        scene.AddComponent<CurrentScenesComponent>();
        scene.AddComponent<ObjectWait>();
        scene.AddComponent<PlayerComponent>();
        Game.EventSystem.Publish(new AfterCreateZoneScene { zoneScene = scene });
        return scene;
    }

    /// <summary>Makes the scene that a zone shows now.</summary>
    public static Scene CreateCurrentScene(
        long id, int zone, string name, CurrentScenesComponent currentScenesComponent)
    {
        var scene = EntitySceneFactory.CreateScene(
            id, IdGenerater.Instance.GenerateInstanceId(), zone, SceneType.Current, name, currentScenesComponent);
        currentScenesComponent.Scene = scene;
        Game.EventSystem.Publish(new AfterCreateCurrentScene { currentScene = scene });
        return scene;
    }
}
