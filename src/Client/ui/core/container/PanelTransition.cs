using FleetEngine;

namespace FleetClient;

/// <summary>
/// Takes a panel in or out of sight over time: by its opacity, along the tweens of its root, or both. A new transition
/// takes over from where the one before it stands.
/// </summary>
internal sealed class PanelTransition(
    PanelContainer panel, CanvasGroup? m_canvasGroup, UITweenGroupController? m_tweenGroupCtrl, TopRootTween? topRoot,
    PanelEffects effects)
{
    private const float LongTime = 0.5f;
    private const float ShortTime = 0.25f;

    /// <summary>What is hidden isn't quite at 0.</summary>
    private const float Hidden = 0.0001f;

    private Tween? m_animSequence;

    /// <summary>How far a transition along tweens has come; its length need not be theirs.</summary>
    private float m_logicAnimData;

    /// <summary>When half of the running transition is over; none once that has been told.</summary>
    private double? m_logicAnimHalfWayEndTime;
    private bool m_isHideEffect;

    /// <summary>The panel has nothing that moves: it is there, or gone, at once.</summary>
    public bool IsInstant => m_canvasGroup is null && m_tweenGroupCtrl is null;

    public void Play(bool isForward)
    {
        Stop();
        var isSlow = isForward && panel.Layer <= 0;
        var length = isSlow ? LongTime : ShortTime;
        var end = isForward ? 1f : Hidden;
        if (m_canvasGroup is not null)
        {
            m_isHideEffect = false;
            Run(isForward, 0f, length, Ease.InCubic,
                Tweens.To(() => m_canvasGroup.Alpha, alpha => Fade(alpha, isForward), end, length));
        }
        else
        {
            length = MathF.Max(length, MathF.Min(m_tweenGroupCtrl!.TweenerMaxTimes, LongTime));
            Run(isForward, isSlow ? ShortTime : 0f, length, Ease.Linear,
                Tweens.To(() => m_logicAnimData, progress => Progress(progress, isForward), end, length));
        }

        PlayTweens(isForward);
        UIEvents.AnimationStarted.Raise(panel.PanelId);
    }

    public void Stop()
    {
        m_animSequence?.Kill();
        m_animSequence = null;
    }

    private void Run(bool isForward, float delay, float length, Ease ease, Tween tween)
    {
        m_logicAnimHalfWayEndTime = Clock.RealNow + length * 0.5f;
        m_animSequence = new Sequence().AppendInterval(delay).Append(tween)
            .SetEase(ease).SetClock(TweenClock.Real).OnComplete(() => Complete(isForward));
    }

    private void PlayTweens(bool isForward)
    {
        if (m_tweenGroupCtrl is null)
        {
            return;
        }

        m_tweenGroupCtrl.Stop();
        topRoot?.Prepare(isForward);
        if (isForward)
        {
            m_tweenGroupCtrl.PlayForward();
        }
        else
        {
            m_tweenGroupCtrl.PlayRevert();
        }
    }

    private void Fade(float alpha, bool isForward)
    {
        m_canvasGroup!.Alpha = alpha;

        // Effects can't fade: they come and go when the panel is half there.
        if (!m_isHideEffect && (isForward ? alpha > 0.5f : alpha < 0.5f))
        {
            m_isHideEffect = true;
            effects.Show(isForward);
        }

        CheckHalfWay(isForward);
    }

    private void Progress(float progress, bool isForward)
    {
        m_logicAnimData = progress;
        CheckHalfWay(isForward);
    }

    private void CheckHalfWay(bool isForward)
    {
        if (Clock.RealNow >= m_logicAnimHalfWayEndTime)
        {
            m_logicAnimHalfWayEndTime = null;
            panel.OnLogicAnimHalfWay?.Invoke(isForward);
        }
    }

    private void Complete(bool isForward)
    {
        m_animSequence = null;
        panel.OnLogicAnimCompleted?.Invoke(isForward);
        if (m_tweenGroupCtrl is null)
        {
            panel.OnTweenGroupFinished?.Invoke(isForward);
        }

        UIEvents.AnimationEnded.Raise(panel.PanelId);
    }
}
