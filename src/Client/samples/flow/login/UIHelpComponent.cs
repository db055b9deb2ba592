using FleetEngine;

namespace Orv;

/// <summary>Help window on the map, with a button that leads to the other map.</summary>
public sealed class UIHelpComponent : Entity, IAwake
{
    /// <summary>Text that tells the player why changing the map has failed.</summary>
    public Label? text { get; set; }

    internal bool IsBusy { get; set; }
}

public sealed class UIHelpComponentAwakeSystem : AwakeSystem<UIHelpComponent>
{
    protected override void Awake(UIHelpComponent self)
    {
        var references = self.GetParent<UI>()!.SceneObject.GetComponent<ReferenceCollector>()!;
        self.text = references.Get<SceneObject>("Text")?.GetComponent<Label>();
        references.Get<SceneObject>("Transfer")!.GetComponent<Button>()!.Add(() => self.RequestMapChange().Coroutine());
    }
}

public static class UIHelpComponentSystem
{
    /// <summary>Requests the change to the other map. The window is closed together with the current map.</summary>
    public static async OrvTask RequestMapChange(this UIHelpComponent self)
    {
        if (self.IsBusy || self.ZoneScene()?.GetComponent<SessionComponent>()?.Session is not { IsDisposed: false } session)
        {
            return;
        }

        self.IsBusy = true;
        var reply = await session.CallWithTimeout<M2C_TransferMap>(new C2M_TransferMap());
        if (!self.IsDisposed)
        {
            self.IsBusy = reply.Error == 0;
            self.text?.Text = reply.Error == 0 ? "" : LoginHelper.GetErrorMessage(reply);
        }
    }
}
