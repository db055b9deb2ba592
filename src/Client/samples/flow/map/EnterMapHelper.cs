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
            var answer = await session.Ask<G2C_EnterMap>(new C2G_EnterMap());
            if (answer.Error == ErrorCore.ERR_Cancel)
            {
                // An answer that comes yet would take the player to a map that nobody waits for.
                session.Dispose();
            }

            if (answer.Error != 0)
            {
                return LoginHelper.Explain(answer);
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
