using FleetEngine;

namespace FleetClient;

/// <summary>
/// Shows or hides a panel gradually by opacity, by the tweens of its root, or both. A new transition continues from the
/// current state.
/// </summary>
internal sealed class PanelTransition(
    PanelContainer panel, CanvasGroup? canvasGroup, UITweenGroupController? tweens, TopRootTween? topRoot,
    PanelEffects effects)
{
    private const float LongTime = 0.5f;
    private const float ShortTime = 0.25f;

    /// <summary>Opacity of a hidden panel. Slightly above 0.</summary>
    private const float Hidden = 0.0001f;

    private Tween? running;

    /// <summary>Progress of the current transition. Its duration may differ from that of the tweens.</summary>
    private float shown;

    /// <summary>Time at which half of the transition has passed. Null after that was reported.</summary>
    private double? halfWay;
    private bool hasSwitchedEffects;

    /// <summary>True if the panel has no animation, so it appears and disappears immediately.</summary>
    public bool IsInstant => canvasGroup is null && tweens is null;

    public void Play(bool isForward)
    {
        Stop();
        var isSlow = isForward && panel.Layer <= 0;

        // The loading screen may close earlier than an animation behind it would end.
        var isUnseen = !isForward && panel.IsLoading() && !FadeInAndOutPanel.IsFading();
        var length = isUnseen ? 0f : isSlow ? LongTime : ShortTime;
        var end = isForward ? 1f : Hidden;
        if (canvasGroup is not null)
        {
            hasSwitchedEffects = false;
            Run(isForward, 0f, length, Ease.InCubic,
                Tweens.To(() => canvasGroup.Alpha, alpha => Fade(alpha, isForward), end, length));
        }
        else
        {
            length = isUnseen ? 0f : MathF.Max(length, MathF.Min(tweens!.TweenerMaxTimes, LongTime));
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

        // Effects can't fade, so they are switched halfway through the transition.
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
