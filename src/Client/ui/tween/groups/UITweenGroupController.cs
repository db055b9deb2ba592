using FleetEngine;
using UITweening;
using vorpack;

namespace FleetClient;

/// <summary>
/// Plays the tweeners of several objects as one. A play ends with the tweener that takes longest, or by force when that
/// one is a second late.
/// </summary>
[Scripted]
public sealed partial class UITweenGroupController : MonoTriggerBase
{
    private const float Patience = 1f;

    /// <summary>Every play first puts the tweeners to the start of its direction.</summary>
    [Authored]
    public bool m_playBeginning;

    /// <summary>Told at the middle of the longest tweener whether the group plays forward.</summary>
    private Action<bool>? onHalfWayCallback;

    /// <summary>Real time; none while no play is watched.</summary>
    private double? m_playStartTime;

    private bool m_isPlayFarward;
    private bool m_isPlayReverse;

    public bool IsPlaying() => m_isPlayFarward || m_isPlayReverse;

    public bool IsPlayFarward() => m_isPlayFarward;

    public bool IsPlayReverse() => m_isPlayReverse;

    /// <summary>Puts all tweeners to their start.</summary>
    public void InitFrom() => InitValue(isFrom: true);

    /// <summary>Puts all tweeners to their end.</summary>
    public void InitTo() => InitValue(isFrom: false);

    public void InitValue(bool isFrom)
    {
        for (var i = 0; i < m_tweenerList.Count; i++)
        {
            if (IsThere(m_tweenerList[i]))
            {
                Snap(m_tweenerList[i], isFrom);
            }
        }

        Rest();
    }

    /// <summary>The only one to be told from now on: a panel's container must not be listening as well.</summary>
    public void SetOnFinishCallback(Action<bool>? callback) => onFinishCallback = callback;

    public void SetOnHalfWayCallback(Action<bool>? callback) => onHalfWayCallback = callback;

    public override void DoAwake()
    {
        UiRect.Of(this);
        ComputeMaxTime();
    }

    public override void DoPlay() => Play(forward: true);

    public override void DoPlayReverse() => Play(forward: false);

    /// <summary>Holds all tweeners where they are; the next play goes on from there.</summary>
    public override void DoStop()
    {
        for (var i = 0; i < m_tweenerList.Count; i++)
        {
            if (IsThere(m_tweenerList[i]))
            {
                m_tweenerList[i].PauseTween();
            }
        }

        Rest();
    }

    public override void DoUpdate()
    {
        if (m_playStartTime is not { } start || m_tweenerMaxTimes <= 0f
            || Clock.RealNow - start < m_tweenerMaxTimes + Patience)
        {
            return;
        }

        var isPlayForward = m_isPlayFarward;
        if (IsPlaying())
        {
            DoStop();
        }

        InitValue(!isPlayForward);
        EngineLog.Warning($"UITweenGroupController播放动画超时处理(不卡游戏)：gameObject =【{Name}】, "
            + $"isPlayForward = 【{isPlayForward}】！！！");
        OnFinished(isPlayForward);
    }

    public override void OnFinished(bool isPlayForward)
    {
        base.OnFinished(isPlayForward);
        Rest();
    }

    private void Play(bool forward)
    {
        var (isAccepted, isWatched) = (false, false);
        for (var i = 0; i < m_tweenerList.Count; i++)
        {
            var tweener = m_tweenerList[i];
            if (!IsThere(tweener))
            {
                continue;
            }

            if (m_playBeginning)
            {
                Snap(tweener, forward);
            }

            isAccepted |= forward ? tweener.PlayForward() : tweener.PlayReverse();
            isWatched |= tweener.LoopType == UITweeningLoopTypeEnum.Once;
        }

        m_playStartTime = isWatched ? Clock.RealNow : null;
        (m_isPlayFarward, m_isPlayReverse) = (forward, !forward);
        if (!isAccepted)
        {
            OnFinished(forward);
        }
    }

    private static void Snap(UITweener tweener, bool isFrom)
    {
        if (isFrom)
        {
            tweener.InitValueToFROM();
        }
        else
        {
            tweener.InitValueToTO();
        }
    }

    private void Rest() => (m_playStartTime, m_isPlayFarward, m_isPlayReverse) = (null, false, false);

    /// <summary>The longest tweener has arrived.</summary>
    private void OnFinished()
    {
        if (IsPlaying())
        {
            OnFinished(m_isPlayFarward);
        }
    }

    private void OnHalfWay()
    {
        if (IsPlaying())
        {
            Callbacks.Raise(onHalfWayCallback, m_isPlayFarward);
        }
    }

    private bool IsThere(UITweener tweener)
    {
        if (Exists(tweener))
        {
            return true;
        }

        EngineLog.Warning($"当前动画组{Name}中有存在动态移除UITweener的操作，请检查");
        return false;
    }
}
