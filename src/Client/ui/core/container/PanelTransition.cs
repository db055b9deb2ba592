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
    private const float LongDuration = 0.5f;
    private const float ShortDuration = 0.25f;

    /// <summary>Opacity of a hidden panel. Slightly above 0.</summary>
    private const float Hidden = 0.0001f;

    private Tween? runningTween;

    /// <summary>Progress of the current transition. Its duration may differ from that of the tweens.</summary>
    private float shownProgress;

    /// <summary>Time at which half of the transition has passed. Null after that was reported.</summary>
    private double? halfTime;
    private bool hasSwitchedEffects;

    /// <summary>True if the panel has no animation, so it appears and disappears immediately.</summary>
    public bool IsInstant => canvasGroup is null && tweens is null;

    public void Play(bool isForward)
    {
        Stop();
        var isSlow = isForward && panel.Layer <= 0;

        // The loading screen may close earlier than an animation behind it would end.
        var isBehindLoading = !isForward && panel.IsLoading() && !FadeInAndOutPanel.IsFading();
        var duration = isBehindLoading ? 0f : isSlow ? LongDuration : ShortDuration;
        var targetValue = isForward ? 1f : Hidden;
        if (canvasGroup is not null)
        {
            hasSwitchedEffects = false;
            StartTween(isForward, 0f, duration, Ease.InCubic,
                Tweens.To(() => canvasGroup.Alpha, alpha => SetAlpha(alpha, isForward), targetValue, duration));
        }
        else
        {
            duration = isBehindLoading ? 0f : MathF.Max(duration, MathF.Min(tweens!.TweenerMaxTimes, LongDuration));
            StartTween(isForward, isSlow ? ShortDuration : 0f, duration, Ease.Linear,
                Tweens.To(() => shownProgress, progress => UpdateProgress(progress, isForward), targetValue, duration));
        }

        PlayTweens(isForward);
        UIEvents.AnimationStarted.Raise(panel.PanelId);
    }

    public void Stop()
    {
        runningTween?.Kill();
        runningTween = null;
    }

    private void StartTween(bool isForward, float delay, float duration, Ease ease, Tween tween)
    {
        halfTime = Clock.RealNow + duration * 0.5f;
        runningTween = new Sequence().AppendInterval(delay).Append(tween)
            .SetEase(ease).SetClock(TweenClock.Real).OnComplete(() => CompleteTransition(isForward));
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

    private void SetAlpha(float alpha, bool isForward)
    {
        canvasGroup!.Alpha = alpha;

        // Effects can't fade, so they are switched halfway through the transition.
        if (!hasSwitchedEffects && (isForward ? alpha > 0.5f : alpha < 0.5f))
        {
            hasSwitchedEffects = true;
            effects.SetVisible(isForward);
        }

        CheckHalfTime(isForward);
    }

    private void UpdateProgress(float progress, bool isForward)
    {
        shownProgress = progress;
        CheckHalfTime(isForward);
    }

    private void CheckHalfTime(bool isForward)
    {
        if (Clock.RealNow >= halfTime)
        {
            halfTime = null;
            panel.OnLogicAnimHalfWay?.Invoke(isForward);
        }
    }

    private void CompleteTransition(bool isForward)
    {
        runningTween = null;
        panel.OnLogicAnimCompleted?.Invoke(isForward);
        if (tweens is null)
        {
            panel.OnTweenGroupFinished?.Invoke(isForward);
        }

        UIEvents.AnimationEnded.Raise(panel.PanelId);
    }
}
