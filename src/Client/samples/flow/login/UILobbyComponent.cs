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
        var parts = self.GetParent<UI>()!.SceneObject.GetComponent<ReferenceCollector>()!;
        self.text = parts.Get<SceneObject>("Text")?.GetComponent<Label>();
        self.enterMap = parts.Get<SceneObject>("EnterMap");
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

        self.Tell(isBusy: true, "");
        var zoneScene = self.ZoneScene()!;
        var line = zoneScene.GetComponent<GateLineComponent>();
        var refusal = (line is null ? null : await line.Renew()) ?? await EnterMapHelper.EnterMapAsync(zoneScene);
        if (self.IsDisposed)
        {
            return;
        }

        if (refusal is null)
        {
            await UIHelper.Remove(zoneScene, UIType.UILobby);
        }
        else
        {
            self.Tell(isBusy: false, refusal);
        }
    }

    private static void Tell(this UILobbyComponent self, bool isBusy, string notice)
    {
        self.IsBusy = isBusy;
        self.text?.Text = notice;
    }
}
