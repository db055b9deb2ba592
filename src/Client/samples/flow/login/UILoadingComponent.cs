using FleetEngine;

namespace Orv;

/// <summary>Window shown while a map is loading.</summary>
public sealed class UILoadingComponent : Entity, IAwake
{
    public Label? text { get; set; }
}

public sealed class UiLoadingComponentAwakeSystem : AwakeSystem<UILoadingComponent>
{
    protected override void Awake(UILoadingComponent self)
    {
        self.text = self.GetParent<UI>()!.SceneObject.Get<SceneObject>("Text")!.GetComponent<Label>();
        self.StartAsync().Coroutine();
    }
}

public static class UiLoadingComponentSystem
{
    private const int Interval = 1000;

    /// <summary>Waits in steps of one second until the window is closed. Doesn't update anything yet.</summary>
    public static async OrvTask StartAsync(this UILoadingComponent self)
    {
        var instanceId = self.InstanceId;
        do
        {
            await TimerComponent.Instance!.WaitAsync(Interval);
        }
        while (self.InstanceId == instanceId);
    }
}
