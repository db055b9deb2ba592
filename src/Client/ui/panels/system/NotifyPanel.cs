using FleetEngine;

namespace FleetClient;

/// <summary>
/// Shows toast messages one after another, each for as long as its text takes to read. Stays open while the client is running.
/// </summary>
[NativePanel(PanelIdEnum.Notify)]
public sealed class NotifyPanel : BasePanelSingleton<NotifyPanel>
{
    private const float beginY = 180f;
    private const float endY = 380f;

    /// <summary>Seconds in which a toast rises, and for which it stays at least.</summary>
    private const float time = 1f;

    /// <summary>Minimum time between two toasts in seconds of real time.</summary>
    private const double cdTime = 0.2;

    /// <summary>Number of waiting toasts above which each one is shown for a shorter time.</summary>
    private const double LongQueue = 3;

    private readonly SceneObject? template;
    private readonly Queue<NotifyInfo> tipInfos = [];
    private readonly Queue<string> waitNotifys = [];

    private NotifyInfo? current;
    private string? currentText;
    private double readingTime;

    /// <summary>Real time at which the last toast has started.</summary>
    private double startTime = double.NegativeInfinity;

    public NotifyPanel(PanelContainer container)
        : base(container)
    {
        template = Find<UIReference>("TipTemplate")?.Owner;
        UIUtil.SetGoActive(template, false);
    }

    /// <summary>Returns true if the current toast has been shown for long enough.</summary>
    /// <param name="waitingCount">Number of texts that wait for it.</param>
    public bool IsRead(int waitingCount)
    {
        var seconds = Math.Max(time, readingTime / Math.Max(1, waitingCount / LongQueue));
        return Clock.RealNow >= startTime + seconds;
    }

    public void ShowTips(string tips)
    {
        waitNotifys.Enqueue(Sentences.Translate(tips));
        ShowTips();
    }

    protected override void OnUpdate()
    {
        if (IsRead(waitNotifys.Count))
        {
            CloseTips();
        }

        ShowTips();
    }

    protected override void OnDestroy()
    {
        tipInfos.Clear();
        waitNotifys.Clear();
    }

    /// <summary>Seconds to notice a text and read 3 English words, of 5 letters each, or 6 Chinese characters a second.</summary>
    private static double ReadingTime(string text) =>
        0.5 + text.Sum(static letter => letter < '\u2E80' ? 1.0 / 15.0 : 1.0 / 6.0);

    /// <summary>
    /// Starts the next queued toast if the current one can have been read. If both have the same text, as after repeated clicks
    /// on a locked button, it doesn't wait.
    /// </summary>
    private void ShowTips()
    {
        if (!waitNotifys.TryPeek(out var text) || !EngineObject.Exists(template))
        {
            return;
        }

        if (text == currentText ? Clock.RealNow >= startTime + cdTime : IsRead(waitNotifys.Count))
        {
            waitNotifys.Dequeue();
            CloseTips();
            Begin(text);
        }
    }

    private void Begin(string text)
    {
        (startTime, currentText, readingTime) = (Clock.RealNow, text, ReadingTime(text));
        current = tipInfos.TryDequeue(out var idle)
            ? idle
            : new NotifyInfo(SceneObject.Instantiate(template!, m_panelContainer.RootTran));
        current.Show(text);
        var place = current.tipObj.Transform;
        place.SetAsLastSibling();
        Tweens.FromTo(beginY, endY, time, y => place.LocalPosition = place.LocalPosition with { Y = y })
            .SetClock(TweenClock.Real).SetOwner(current.tipObj);
        place.LocalPosition = place.LocalPosition with { Y = beginY };
    }

    private void CloseTips()
    {
        if (current is { } info)
        {
            current = null;
            info.Hide(() => tipInfos.Enqueue(info));
        }
    }
}
