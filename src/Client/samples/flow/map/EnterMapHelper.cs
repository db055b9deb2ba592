using Orv.EventType;
using Orv.WaitType;

namespace Orv;

public static class EnterMapHelper
{
    /// <summary>Asks the gate for a map, and waits until the player's ship is there.</summary>
    /// <returns>Why there is none; nothing on the map. What failed is in the log as well.</returns>
    public static async OrvTask<string?> EnterMapAsync(Scene zoneScene)
    {
        try
        {
            var session = zoneScene.GetComponent<SessionComponent>()!.Session!;
            var answer = (G2C_EnterMap)await session.Call(new C2G_EnterMap());
            if (answer.Error != 0)
            {
                return answer.Message;
            }

            zoneScene.GetComponent<PlayerComponent>()!.MyId = answer.MyId;
            var arrival = await zoneScene.GetComponent<ObjectWait>()!.Wait<Wait_SceneChangeFinish>();
            if (arrival.Error != WaitTypeError.Success)
            {
                return SampleNotices.NoWay;
            }

            Game.EventSystem.Publish(new EnterMapFinish { zoneScene = zoneScene });
            return null;
        }
        catch (Exception error)
        {
            Log.Error(error);
            return SampleNotices.LostLine;
        }
    }
}
