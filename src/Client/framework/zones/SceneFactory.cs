/*
 * Builds the zone scene and the current scene, which is created under the CurrentScenesComponent
 * it is given. Both methods finish their setup before they publish an event, so its handlers can
 * use the components and the reference.
 */
using Orv.EventType;

namespace Orv;

public static class SceneFactory
{
    /// <summary>Creates and registers the scene of a zone, with the components that battles need.</summary>
    public static Scene CreateZoneScene(int zone, string name, Entity parent)
    {
        var scene = EntitySceneFactory.CreateScene(zone, SceneType.Zone, name, parent);
        // Its awake system registers the scene, so ZoneSceneManagerComponent must already exist
        // and the zone number must be free.
        scene.AddComponent<ZoneSceneFlagComponent>();
        scene.AddComponent<CurrentScenesComponent>();
        scene.AddComponent<ObjectWait>();
        scene.AddComponent<PlayerComponent>();
        Game.EventSystem.Publish(new AfterCreateZoneScene { zoneScene = scene });
        return scene;
    }

    /// <summary>Creates the current scene of a zone.</summary>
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
