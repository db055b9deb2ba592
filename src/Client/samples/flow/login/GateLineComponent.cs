using Orv.WaitType;

namespace Orv;

/// <summary>Knows how the player came to the gate, so that a line that broke can be replaced without a new login.</summary>
public sealed class GateLineComponent : Entity, IAwake
{
    /// <summary>Goes that way again, and answers why it was closed.</summary>
    internal Func<OrvTask<string?>>? Open { get; set; }
}

public static class GateLineComponentSystem
{
    /// <summary>Replaces a line that broke.</summary>
    /// <returns>Why there is none; nothing when there is. What failed is in the log as well.</returns>
    public static async OrvTask<string?> Renew(this GateLineComponent self) =>
        self.Parent!.GetComponent<SessionComponent>()?.Session is { IsDisposed: true } ? await self.TryOpen() : null;

    /// <summary>Takes those back to the map who were on it when their line broke.</summary>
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

    /// <summary>Nothing comes any more: whoever waits for a map is told, and whoever is on one is back in the lobby.</summary>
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
