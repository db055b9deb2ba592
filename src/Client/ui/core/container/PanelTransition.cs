using FleetEngine;

namespace FleetClient;

/// <summary>
/// Takes a panel in or out of sight over time: by its opacity, along the tweens of its root, or both. A new transition
/// takes over from where the one before it stands.
/// </summary>
internal sealed class PanelTransition(
    PanelContainer panel, CanvasGroup? canvasGroup, UITweenGroupController? tweens, TopRootTween? topRoot,
    PanelEffects effects)
{
    private const float LongTime = 0.5f;
    private const float ShortTime = 0.25f;

    /// <summary>What is hidden isn't quite at 0.</summary>
    private const float Hidden = 0.0001f;

    private Tween? running;

    /// <summary>How far a transition along tweens has come; its length need not be theirs.</summary>
    private float shown;

    /// <summary>When half of the running transition is over; none once that has been told.</summary>
    private double? halfWay;
    private bool hasSwitchedEffects;

    /// <summary>The panel has nothing that moves: it is there, or gone, at once.</summary>
    public bool IsInstant => canvasGroup is null && tweens is null;

    public void Play(bool isForward)
    {
        Stop();
        var isSlow = isForward && panel.Layer <= 0;
        var length = isSlow ? LongTime : ShortTime;
        var end = isForward ? 1f : Hidden;
        if (canvasGroup is not null)
        {
            hasSwitchedEffects = false;
            Run(isForward, 0f, length, Ease.InCubic,
                Tweens.To(() => canvasGroup.Alpha, alpha => Fade(alpha, isForward), end, length));
        }
        else
        {
            length = MathF.Max(length, MathF.Min(tweens!.TweenerMaxTimes, LongTime));
            Run(isForward, isSlow ? ShortTime : 0f, length, Ease.Linear,
                Tweens.To(() => shown, progress => Progress(progress, isForward), end, length));
        }

        PlayTweens(isForward);
        UIEvents.AnimationStarted.Raise(panel.PanelId);
    }

    public void Stop()
    {
        running?.Kill();
        running = null;
    }

    private void Run(bool isForward, float delay, float length, Ease ease, Tween tween)
    {
        halfWay = Clock.RealNow + length * 0.5f;
        running = new Sequence().AppendInterval(delay).Append(tween)
            .SetEase(ease).SetClock(TweenClock.Real).OnComplete(() => Complete(isForward));
    }

    private void PlayTweens(bool isForward)
    {
        if (tweens is null)
        {
            return;
        }

        tweens.Stop();
        topRoot?.Prepare(isForward);
        if (isForward)
        {
            tweens.PlayForward();
        }
        else
        {
            tweens.PlayRevert();
        }
    }

    private void Fade(float alpha, bool isForward)
    {
        canvasGroup!.Alpha = alpha;

        // Effects can't fade: they come and go when the panel is half there.
        if (!hasSwitchedEffects && (isForward ? alpha > 0.5f : alpha < 0.5f))
        {
            hasSwitchedEffects = true;
            effects.Show(isForward);
        }

        CheckHalfWay(isForward);
    }

    private void Progress(float progress, bool isForward)
    {
        shown = progress;
        CheckHalfWay(isForward);
    }

    private void CheckHalfWay(bool isForward)
    {
        if (Clock.RealNow >= halfWay)
        {
            halfWay = null;
            panel.OnLogicAnimHalfWay?.Invoke(isForward);
        }
    }

    private void Complete(bool isForward)
    {
        running = null;
        panel.OnLogicAnimCompleted?.Invoke(isForward);
        if (tweens is null)
        {
            panel.OnTweenGroupFinished?.Invoke(isForward);
        }

        UIEvents.AnimationEnded.Raise(panel.PanelId);
    }
}
