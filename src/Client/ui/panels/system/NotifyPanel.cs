using FleetEngine;

namespace FleetClient;

/// <summary>Shows toast messages one after another. Stays open while the client is running.</summary>
[NativePanel(PanelIdEnum.Notify)]
public sealed class NotifyPanel : BasePanelSingleton<NotifyPanel>
{
    private const float beginY = 180f;
    private const float endY = 380f;
    private const float time = 1f;

    /// <summary>Minimum time between two toasts in seconds of real time.</summary>
    private const double cdTime = 0.2;

    private readonly SceneObject? template;
    private readonly Queue<NotifyInfo> tipInfos = [];
    private readonly Queue<string> waitNotifys = [];

    /// <summary>Real time at which the next toast may start.</summary>
    private double startTime;

    public NotifyPanel(PanelContainer container)
        : base(container)
    {
        template = Find<UIReference>("TipTemplate")?.Owner;
        UIUtil.SetGoActive(template, false);
    }

    public void ShowTips(string tips)
    {
        waitNotifys.Enqueue(Sentences.Translate(tips));
        ShowTips();
    }

    protected override void OnUpdate() => ShowTips();

    protected override void OnDestroy()
    {
        tipInfos.Clear();
        waitNotifys.Clear();
    }

    /// <summary>Starts the next queued toast if the minimum time has passed.</summary>
    private void ShowTips()
    {
        if (Clock.RealNow >= startTime && EngineObject.Exists(template) && waitNotifys.TryDequeue(out var text))
        {
            Begin(text);
        }
    }

    private void Begin(string text)
    {
        startTime = Clock.RealNow + cdTime;
        var info = tipInfos.TryDequeue(out var idle)
            ? idle
            : new NotifyInfo(SceneObject.Instantiate(template!, m_panelContainer.RootTran));
        info.Show(text);
        var place = info.tipObj.Transform;
        place.SetAsLastSibling();
        Tweens.FromTo(beginY, endY, time, y => place.LocalPosition = place.LocalPosition with { Y = y })
            .SetClock(TweenClock.Real).SetOwner(info.tipObj).OnComplete(() => CloseTips(info));
        place.LocalPosition = place.LocalPosition with { Y = beginY };
    }

    private void CloseTips(NotifyInfo info)
    {
        info.Reset();
        tipInfos.Enqueue(info);
    }
}
