using FleetEngine;

namespace Orv;

/// <summary>Says that something is being loaded.</summary>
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

    /// <summary>Ticks once a second as long as the window is there.</summary>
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
