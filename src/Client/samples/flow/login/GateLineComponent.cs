using Orv.WaitType;

namespace Orv;

/// <summary>Stores how the player connected to the gate server, to reconnect without a new login.</summary>
public sealed class GateLineComponent : Entity, IAwake
{
    /// <summary>Connects again. Returns the reason if that fails, otherwise null.</summary>
    internal Func<OrvTask<string?>>? Open { get; set; }
}

public static class GateLineComponentSystem
{
    /// <summary>Reconnects if the connection was lost.</summary>
    /// <returns>Reason why it failed; null if there is a connection. Errors are also logged.</returns>
    public static async OrvTask<string?> Renew(this GateLineComponent self) =>
        self.Parent!.GetComponent<SessionComponent>()?.Session is { IsDisposed: true } ? await self.TryOpen() : null;

    /// <summary>Returns the player to the map if the connection was lost there.</summary>
    internal static void ComeBack(Scene zoneScene)
    {
        var lobby = zoneScene.GetComponent<UIComponent>()?.Get(UIType.UILobby)?.GetComponent<UILobbyComponent>();
        if (lobby is { WasOnMap: true })
        {
            lobby.EnterMap().Coroutine();
        }
    }

    internal static async OrvTask<string?> TryOpen(this GateLineComponent self)
    {
        try
        {
            return await self.Open!();
        }
        catch (Exception error)
        {
            Log.Error(error);
            return SampleNotices.Unreachable;
        }
    }

    /// <summary>
    /// Called when the connection was lost. Cancels all waiting for a map and returns the player to the lobby.
    /// </summary>
    internal static void OnEnd(Scene zoneScene, Session ended)
    {
        if (zoneScene.IsDisposed || zoneScene.GetComponent<SessionComponent>()?.Session != ended)
        {
            return;
        }

        zoneScene.RemoveComponent<AIComponent>();
        zoneScene.CurrentScene()?.Dispose();
        var waits = zoneScene.GetComponent<ObjectWait>()!;
        waits.Notify(new Wait_CreateMyUnit { Error = WaitTypeError.Cancel });
        waits.Notify(new Wait_SceneChangeFinish { Error = WaitTypeError.Cancel });
        if (zoneScene.GetComponent<UIComponent>() is { } windows && !windows.UIs.ContainsKey(UIType.UILobby))
        {
            OpenLobby(zoneScene).Coroutine();
        }
    }

    private static async OrvTask OpenLobby(Scene zoneScene)
    {
        var window = await UIHelper.Create(zoneScene, UIType.UILobby, UILayer.Mid);
        if (window?.GetComponent<UILobbyComponent>() is { } lobby)
        {
            lobby.WasOnMap = true;
            lobby.text?.Text = SampleNotices.LostLine;
        }
    }
}
