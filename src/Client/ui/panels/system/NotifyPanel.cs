using FleetEngine;

namespace FleetClient;

/// <summary>
/// Shows toast messages one after another, each for as long as its text takes to read. Stays open while the client is running.
/// </summary>
[NativePanel(PanelIdEnum.Notify)]
public sealed class NotifyPanel : BasePanelSingleton<NotifyPanel>
{
    private const float BeginY = 180f;
    private const float EndY = 380f;

    /// <summary>Seconds in which a toast rises, and for which it stays at least.</summary>
    private const float RiseSeconds = 1f;

    /// <summary>Minimum time between two toasts in seconds of real time.</summary>
    private const double MinIntervalSeconds = 0.2;

    /// <summary>Number of waiting toasts above which each one is shown for a shorter time.</summary>
    private const double LongQueueLength = 3;

    private readonly SceneObject? tipTemplate;
    private readonly Queue<NotifyInfo> tipPool = [];
    private readonly Queue<string> waitingTexts = [];

    private NotifyInfo? currentTip;
    private string? currentText;
    private double readingSeconds;

    /// <summary>Real time at which the last toast has started.</summary>
    private double startTime = double.NegativeInfinity;

    public NotifyPanel(PanelContainer container)
        : base(container)
    {
        tipTemplate = Find<UIReference>("TipTemplate")?.Owner;
        UIUtil.SetGoActive(tipTemplate, false);
    }

    /// <summary>Returns true if the current toast has been shown for long enough.</summary>
    /// <param name="waitingCount">Number of texts that wait for it.</param>
    public bool IsRead(int waitingCount)
    {
        var seconds = Math.Max(RiseSeconds, readingSeconds / Math.Max(1, waitingCount / LongQueueLength));
        return Clock.RealNow >= startTime + seconds;
    }

    public void ShowTips(string tips)
    {
        waitingTexts.Enqueue(Sentences.Translate(tips));
        ShowTips();
    }

    protected override void OnUpdate()
    {
        if (IsRead(waitingTexts.Count))
        {
            CloseTips();
        }

        ShowTips();
    }

    protected override void OnDestroy()
    {
        tipPool.Clear();
        waitingTexts.Clear();
    }

    /// <summary>Seconds to notice a text and read 3 English words, of 5 letters each, or 6 Chinese characters a second.</summary>
    private static double GetReadingSeconds(string text) =>
        0.5 + text.Sum(static letter => letter < '\u2E80' ? 1.0 / 15.0 : 1.0 / 6.0);

    /// <summary>
    /// Starts the next queued toast if the current one can have been read. If both have the same text, as after repeated clicks
    /// on a locked button, it doesn't wait.
    /// </summary>
    private void ShowTips()
    {
        if (!waitingTexts.TryPeek(out var text) || !EngineObject.Exists(tipTemplate))
        {
            return;
        }

        if (text == currentText ? Clock.RealNow >= startTime + MinIntervalSeconds : IsRead(waitingTexts.Count))
        {
            waitingTexts.Dequeue();
            CloseTips();
            Begin(text);
        }
    }

    private void Begin(string text)
    {
        (startTime, currentText, readingSeconds) = (Clock.RealNow, text, GetReadingSeconds(text));
        currentTip = tipPool.TryDequeue(out var pooledTip)
            ? pooledTip
            : new NotifyInfo(SceneObject.Instantiate(tipTemplate!, m_panelContainer.RootTran));
        currentTip.Show(text);
        var tipTransform = currentTip.tipObj.Transform;
        tipTransform.SetAsLastSibling();
        Tweens.FromTo(BeginY, EndY, RiseSeconds, y => tipTransform.LocalPosition = tipTransform.LocalPosition with { Y = y })
            .SetClock(TweenClock.Real).SetOwner(currentTip.tipObj);
        tipTransform.LocalPosition = tipTransform.LocalPosition with { Y = BeginY };
    }

    private void CloseTips()
    {
        currentTip?.Hide(tipPool.Enqueue);
        currentTip = null;
    }
}
