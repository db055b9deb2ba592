using FleetEngine;

namespace Orv;

/// <summary>Leads to the map.</summary>
public sealed class UILobbyComponent : Entity, IAwake
{
    public SceneObject? enterMap { get; set; }

    /// <summary>Says why there is no way.</summary>
    public Label? text { get; set; }

    /// <summary>The player didn't come here by choice.</summary>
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
    /// <summary>Goes to the map and closes the lobby. Without a way there the lobby stays, and says why.</summary>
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
