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
        var parts = self.GetParent<UI>()!.SceneObject.GetComponent<ReferenceCollector>()!;
        self.text = parts.Get<SceneObject>("Text")?.GetComponent<Label>();
        parts.Get<SceneObject>("Transfer")!.GetComponent<Button>()!.Add(() => self.Transfer().Coroutine());
    }
}

public static class UIHelpComponentSystem
{
    /// <summary>Requests the change to the other map. The window is closed together with the current map.</summary>
    public static async OrvTask Transfer(this UIHelpComponent self)
    {
        if (self.IsBusy || self.ZoneScene()?.GetComponent<SessionComponent>()?.Session is not { IsDisposed: false } session)
        {
            return;
        }

        self.IsBusy = true;
        var answer = await session.Ask<M2C_TransferMap>(new C2M_TransferMap());
        if (!self.IsDisposed)
        {
            self.IsBusy = answer.Error == 0;
            self.text?.Text = answer.Error == 0 ? "" : LoginHelper.Explain(answer);
        }
    }
}
