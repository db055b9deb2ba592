using FleetEngine;

namespace FleetClient;

/// <summary>
/// Shows short texts that rise and vanish, in the order in which they came and never two at once. It is open for as long
/// as the client runs.
/// </summary>
[NativePanel(PanelIdEnum.Notify)]
public sealed class NotifyPanel : BasePanelSingleton<NotifyPanel>
{
    private const float beginY = 180f;
    private const float endY = 380f;
    private const float time = 1f;

    /// <summary>Real seconds from one toast to the next.</summary>
    private const double cdTime = 0.2;

    private readonly SceneObject? template;
    private readonly Queue<NotifyInfo> tipInfos = [];
    private readonly Queue<string> waitNotifys = [];

    /// <summary>The real time from which the next toast may begin.</summary>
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

    /// <summary>Begins the next toast, if there is one and its time has come.</summary>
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
