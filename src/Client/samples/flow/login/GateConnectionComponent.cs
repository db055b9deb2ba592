using Orv.WaitType;

namespace Orv;

/// <summary>Stores how the player connected to the gate server, to reconnect without a new login.</summary>
public sealed class GateConnectionComponent : Entity, IAwake
{
    /// <summary>Connects again. Returns the reason if that fails, otherwise null.</summary>
    internal Func<OrvTask<string?>>? Open { get; set; }
}

public static class GateConnectionComponentSystem
{
    /// <summary>Reconnects if the connection was lost.</summary>
    /// <returns>Reason why it failed; null if there is a connection. Errors are also logged.</returns>
    public static async OrvTask<string?> ReconnectIfLost(this GateConnectionComponent self) =>
        self.Parent!.GetComponent<SessionComponent>()?.Session is { IsDisposed: true } ? await self.TryConnect() : null;

    /// <summary>Returns the player to the map if the connection was lost there.</summary>
    internal static void ReturnToMap(Scene zoneScene)
    {
        var lobby = zoneScene.GetComponent<UIComponent>()?.Get(UIType.UILobby)?.GetComponent<UILobbyComponent>();
        if (lobby is { WasOnMap: true })
        {
            lobby.EnterMap().Coroutine();
        }
    }

    internal static async OrvTask<string?> TryConnect(this GateConnectionComponent self)
    {
        try
        {
            return await self.Open!();
        }
        catch (Exception error)
        {
            Log.Error(error);
            return SampleMessages.Unreachable;
        }
    }

    /// <summary>
    /// Called when the connection was lost. Cancels all waiting for a map and returns the player to the lobby.
    /// </summary>
    internal static void OnDisconnected(Scene zoneScene, Session session)
    {
        if (zoneScene.IsDisposed || zoneScene.GetComponent<SessionComponent>()?.Session != session)
        {
            return;
        }

        zoneScene.RemoveComponent<AIComponent>();
        zoneScene.CurrentScene()?.Dispose();
        var objectWait = zoneScene.GetComponent<ObjectWait>()!;
        objectWait.Notify(new Wait_CreateMyUnit { Error = WaitTypeError.Cancel });
        objectWait.Notify(new Wait_SceneChangeFinish { Error = WaitTypeError.Cancel });
        if (zoneScene.GetComponent<UIComponent>() is { } uiComponent && !uiComponent.UIs.ContainsKey(UIType.UILobby))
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
            lobby.text?.Text = SampleMessages.ConnectionLost;
        }
    }
}
