using FleetEngine;
using UITweening;
using vorpack;

namespace FleetClient;

/// <summary>
/// Plays the tweeners of several objects together. The playback ends with the longest tweener, or is ended if that one is
/// more than a second late.
/// </summary>
[Scripted]
public sealed partial class UITweenGroupController : MonoTriggerBase
{
    private const float Patience = 1f;

    /// <summary>True to start every playback from the beginning instead of from the current position.</summary>
    [Authored]
    public bool m_playBeginning;

    /// <summary>Called halfway through the longest tweener: true if playing forward.</summary>
    private Action<bool>? onHalfWayCallback;

    /// <summary>Real time in seconds at which the playback started. Null if its end isn't monitored.</summary>
    private double? playStartTime;

    private bool isPlayFarward;
    private bool isPlayReverse;

    /// <summary>Number of playbacks started, to recognise whether a callback has started another one.</summary>
    private int plays;

    public bool IsPlaying() => isPlayFarward || isPlayReverse;

    public bool IsPlayFarward() => isPlayFarward;

    public bool IsPlayReverse() => isPlayReverse;

    /// <summary>Sets all tweeners to their start.</summary>
    public void InitFrom() => InitValue(isFrom: true);

    /// <summary>Sets all tweeners to their end.</summary>
    public void InitTo() => InitValue(isFrom: false);

    public void InitValue(bool isFrom)
    {
        for (var i = 0; i < tweenerList.Count; i++)
        {
            if (IsThere(tweenerList[i]))
            {
                Snap(tweenerList[i], isFrom);
            }
        }

        Rest();
    }

    /// <summary>
    /// Replaces all other finish callbacks, including that of a panel container. Don't use it on the group of a panel's
    /// root.
    /// </summary>
    public void SetOnFinishCallback(Action<bool>? callback) => onFinishCallback = callback;

    public void SetOnHalfWayCallback(Action<bool>? callback) => onHalfWayCallback = callback;

    public override void DoAwake()
    {
        UiRect.Of(this);
        ComputeMaxTime();
    }

    public override void DoPlay() => Play(forward: true);

    public override void DoPlayReverse() => Play(forward: false);

    /// <summary>Pauses all tweeners. The next playback continues from there.</summary>
    public override void DoStop()
    {
        for (var i = 0; i < tweenerList.Count; i++)
        {
            if (IsThere(tweenerList[i]))
            {
                tweenerList[i].PauseTween();
            }
        }

        Rest();
    }

    public override void DoUpdate()
    {
        if (playStartTime is not { } start || tweenerMaxTimes <= 0f
            || Clock.RealNow - start < tweenerMaxTimes + Patience)
        {
            return;
        }

        var isPlayForward = isPlayFarward;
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
        var finished = plays;
        base.OnFinished(isPlayForward);
        if (finished == plays)
        {
            // Skipped if a callback has already started the next playback.
            Rest();
        }
    }

    private void Play(bool forward)
    {
        plays++;
        var (isAccepted, isWatched) = (false, false);
        for (var i = 0; i < tweenerList.Count; i++)
        {
            var tweener = tweenerList[i];
            if (!IsThere(tweener))
            {
                continue;
            }

            if (m_playBeginning)
            {
                Snap(tweener, forward);
            }

            isAccepted |= (forward ? tweener.PlayForward() : tweener.PlayReverse()) || GoOn(tweener, forward);
            isWatched |= tweener.LoopType == UITweeningLoopTypeEnum.Once;
        }

        playStartTime = isWatched ? Clock.RealNow : null;
        (isPlayFarward, isPlayReverse) = (forward, !forward);
        if (!isAccepted)
        {
            OnFinished(forward);
        }
    }

    /// <summary>Resumes a paused tweener that moves in the same direction, because it would refuse to play again.</summary>
    private static bool GoOn(UITweener tweener, bool forward)
    {
        var isOnWay = tweener is { tweenEnabled: true, IsPaused: true }
            && tweener.Direction == (forward ? UITweeningDirection.Forward : UITweeningDirection.Reverse);
        if (isOnWay)
        {
            tweener.ResumeTween();
        }

        return isOnWay;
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

    private void Rest() => (playStartTime, isPlayFarward, isPlayReverse) = (null, false, false);

    /// <summary>Ends the playback of the group, when the longest tweener has finished.</summary>
    private void OnFinished()
    {
        if (IsPlaying())
        {
            OnFinished(isPlayFarward);
        }
    }

    private void OnHalfWay()
    {
        if (IsPlaying())
        {
            Callbacks.Raise(onHalfWayCallback, isPlayFarward);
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
