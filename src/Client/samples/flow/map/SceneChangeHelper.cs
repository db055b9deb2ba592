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
        var waits = zoneScene.GetComponent<ObjectWait>()!;
        if (!IsPlain(sceneName))
        {
            Log.Warning($"'{sceneName}' is not a valid map name.");
            waits.Notify(new Wait_SceneChangeFinish { Error = WaitTypeError.Cancel });
            return;
        }

        waits.Notify(new Wait_CreateMyUnit { Error = WaitTypeError.Cancel });
        zoneScene.RemoveComponent<AIComponent>();
        var scenes = zoneScene.GetComponent<CurrentScenesComponent>()!;
        scenes.Scene?.Dispose();
        var map = SceneFactory.CreateCurrentScene(sceneInstanceId, zoneScene.Zone, sceneName, scenes);
        map.AddComponent<UnitComponent>();
        Game.EventSystem.Publish(new SceneChangeStart { zoneScene = zoneScene });

        var arrival = await waits.Wait<Wait_CreateMyUnit>();
        if (map.IsDisposed || arrival.Error != WaitTypeError.Success)
        {
            return;
        }

        if (arrival.Message?.Unit is not { } info || await MapShips.Create(map, info) is null)
        {
            waits.Notify(new Wait_SceneChangeFinish { Error = WaitTypeError.Cancel });
            return;
        }

        zoneScene.RemoveComponent<AIComponent>();
        Game.EventSystem.Publish(new SceneChangeFinish { zoneScene = zoneScene, currentScene = map });
        waits.Notify(new Wait_SceneChangeFinish { Error = WaitTypeError.Success });
    }

    /// <summary>Validates a map name from the server, because it becomes part of a file name.</summary>
    private static bool IsPlain(string sceneName) =>
        sceneName.Length > 0 && sceneName.All(static letter => char.IsAsciiLetterOrDigit(letter) || letter == '_');
}
