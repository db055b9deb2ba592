using Orv.EventType;
using Orv.WaitType;

namespace Orv;

public static class EnterMapHelper
{
    /// <summary>Requests a map from the gate server and waits until the player's ship was created.</summary>
    /// <returns>Reason why it failed; null on success. Errors are also logged.</returns>
    public static async OrvTask<string?> EnterMapAsync(Scene zoneScene)
    {
        try
        {
            var session = zoneScene.GetComponent<SessionComponent>()!.Session!;
            var answer = await session.Ask<G2C_EnterMap>(new C2G_EnterMap());
            if (answer.Error == ErrorCore.ERR_Cancel)
            {
                // Disconnect: a late reply would move the player to a map that is no longer expected.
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
