/*
 * Finds the player's ship by looking up MyId in the map's UnitComponent; null without a map or a
 * matching unit.
 */
namespace Orv;

public static class UnitHelper
{
    public static Unit? GetMyUnitFromZoneScene(Scene zoneScene) => zoneScene.CurrentScene() is { } map
        ? GetMyUnitFromCurrentScene(map, zoneScene.GetComponent<PlayerComponent>()!.MyId) : null;

    /// <summary>
    /// Climbs from the map over its parent component to the zone scene, which holds the
    /// PlayerComponent.
    /// </summary>
    public static Unit? GetMyUnitFromCurrentScene(Scene currentScene) =>
        GetMyUnitFromCurrentScene(currentScene, currentScene.Parent!.GetParent<Scene>()!.GetComponent<PlayerComponent>()!.MyId);

    public static Unit? GetMyUnitFromCurrentScene(Scene currentScene, long playId) =>
        currentScene.GetComponent<UnitComponent>()?.Get(playId);
}
