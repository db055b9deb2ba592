/*
 * Moves a zone to another map in two halves, split by a wait for the player's ship. The first half
 * replaces the current map scene and publishes SceneChangeStart; the second creates the ship from
 * the received Wait_CreateMyUnit and publishes SceneChangeFinish. Callers learn the result from
 * Wait_SceneChangeFinish.
 */
using Orv.EventType;
using Orv.WaitType;

namespace Orv;

public static class SceneChangeHelper
{
    /// <summary>
    /// Changes the map and waits for the player's ship. If another change starts meanwhile, this one ends without an event.
    /// </summary>
    public static async OrvTask SceneChangeTo(Scene zoneScene, string sceneName, long sceneInstanceId)
    {
        var objectWait = zoneScene.GetComponent<ObjectWait>()!;
        // Checked before anything is torn down, so a refused name leaves the old map running.
        // "Map_1" passes; "../Map1" fails at its first dot, and an empty name fails too.
        if (!IsValidMapName(sceneName))
        {
            Log.Warning($"'{sceneName}' is not a valid map name.");
            objectWait.Notify(new Wait_SceneChangeFinish { Error = WaitTypeError.Cancel });
            return;
        }

        // Wakes an earlier change that still waits for its ship; it must precede this call's own
        // wait, or it would cancel that.
        objectWait.Notify(new Wait_CreateMyUnit { Error = WaitTypeError.Cancel });
        zoneScene.RemoveComponent<AIComponent>();
        var scenes = zoneScene.GetComponent<CurrentScenesComponent>()!;
        scenes.Scene?.Dispose();
        var map = SceneFactory.CreateCurrentScene(sceneInstanceId, zoneScene.Zone, sceneName, scenes);
        map.AddComponent<UnitComponent>();
        Game.EventSystem.Publish(new SceneChangeStart { zoneScene = zoneScene });

        var waitResult = await objectWait.Wait<Wait_CreateMyUnit>();
        // A disposed map means that a newer change has replaced it, so Wait_SceneChangeFinish is
        // left to that one.
        if (map.IsDisposed || waitResult.Error != WaitTypeError.Success)
        {
            return;
        }

        if (waitResult.Message?.Unit is not { } info || await MapShipFactory.Create(map, info) is null)
        {
            objectWait.Notify(new Wait_SceneChangeFinish { Error = WaitTypeError.Cancel });
            return;
        }

        zoneScene.RemoveComponent<AIComponent>();
        Game.EventSystem.Publish(new SceneChangeFinish { zoneScene = zoneScene, currentScene = map });
        objectWait.Notify(new Wait_SceneChangeFinish { Error = WaitTypeError.Success });
    }

    /// <summary>Validates a map name from the server, because it becomes part of a file name.</summary>
    private static bool IsValidMapName(string sceneName) =>
        sceneName.Length > 0 && sceneName.All(static letter => char.IsAsciiLetterOrDigit(letter) || letter == '_');
}
