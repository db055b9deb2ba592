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
            var reply = await session.CallWithTimeout<G2C_EnterMap>(new C2G_EnterMap());
            if (reply.Error == ErrorCore.ERR_Cancel)
            {
                // Disconnect: a late reply would move the player to a map that is no longer expected.
                session.Dispose();
            }

            if (reply.Error != 0)
            {
                return LoginHelper.GetErrorMessage(reply);
            }

            zoneScene.GetComponent<PlayerComponent>()!.MyId = reply.MyId;
            var waitResult = await zoneScene.GetComponent<ObjectWait>()!.Wait<Wait_SceneChangeFinish>();
            if (waitResult.Error != WaitTypeError.Success)
            {
                return SampleMessages.MapUnavailable;
            }

            Game.EventSystem.Publish(new EnterMapFinish { zoneScene = zoneScene });
            return null;
        }
        catch (Exception error)
        {
            Log.Error(error);
            return SampleMessages.ConnectionLost;
        }
    }
}
