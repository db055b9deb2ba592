using FleetEngine;

namespace Orv;

/// <summary>Lobby window with a button that enters the map.</summary>
public sealed class UILobbyComponent : Entity, IAwake
{
    public SceneObject? enterMap { get; set; }

    /// <summary>Text that tells the player why entering the map has failed.</summary>
    public Label? text { get; set; }

    /// <summary>True if the player was returned to the lobby because the connection was lost on a map.</summary>
    internal bool WasOnMap { get; set; }

    internal bool IsBusy { get; set; }
}

public sealed class UILobbyComponentAwakeSystem : AwakeSystem<UILobbyComponent>
{
    protected override void Awake(UILobbyComponent self)
    {
        var references = self.GetParent<UI>()!.SceneObject.GetComponent<ReferenceCollector>()!;
        self.text = references.Get<SceneObject>("Text")?.GetComponent<Label>();
        self.enterMap = references.Get<SceneObject>("EnterMap");
        self.enterMap!.GetComponent<Button>()!.Add(() => self.EnterMap().Coroutine());
    }
}

public static class UILobbyComponentSystem
{
    /// <summary>Enters the map and closes the lobby. If that fails, the lobby stays open and shows the reason.</summary>
    public static async OrvTask EnterMap(this UILobbyComponent self)
    {
        if (self.IsBusy)
        {
            return;
        }

        self.ShowStatus(isBusy: true, "");
        var zoneScene = self.ZoneScene()!;
        var gateConnection = zoneScene.GetComponent<GateConnectionComponent>();
        var error = (gateConnection is null ? null : await gateConnection.ReconnectIfLost())
            ?? await EnterMapHelper.EnterMapAsync(zoneScene);
        if (self.IsDisposed)
        {
            return;
        }

        if (error is null)
        {
            await UIHelper.Remove(zoneScene, UIType.UILobby);
        }
        else
        {
            self.ShowStatus(isBusy: false, error);
        }
    }

    private static void ShowStatus(this UILobbyComponent self, bool isBusy, string message)
    {
        self.IsBusy = isBusy;
        self.text?.Text = message;
    }
}
