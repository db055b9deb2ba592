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
    private const float Timeout = 1f;

    /// <summary>True to start every playback from the beginning instead of from the current position.</summary>
    [Authored]
    public bool m_playBeginning;

    /// <summary>Called halfway through the longest tweener: true if playing forward.</summary>
    private Action<bool>? onHalfWayCallback;

    /// <summary>Real time in seconds at which the playback started. Null if its end isn't monitored.</summary>
    private double? playStartTime;

    private bool isPlayingForward;
    private bool isPlayingReverse;

    /// <summary>Number of playbacks started, to recognise whether a callback has started another one.</summary>
    private int playCount;

    public bool IsPlaying() => isPlayingForward || isPlayingReverse;

    public bool IsPlayFarward() => isPlayingForward;

    public bool IsPlayReverse() => isPlayingReverse;

    /// <summary>Sets all tweeners to their start.</summary>
    public void InitFrom() => InitValue(isFrom: true);

    /// <summary>Sets all tweeners to their end.</summary>
    public void InitTo() => InitValue(isFrom: false);

    public void InitValue(bool isFrom)
    {
        for (var i = 0; i < tweenerList.Count; i++)
        {
            if (CheckExists(tweenerList[i]))
            {
                JumpToEndpoint(tweenerList[i], isFrom);
            }
        }

        ResetPlayState();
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

    public override void DoPlay() => Play(isForward: true);

    public override void DoPlayReverse() => Play(isForward: false);

    /// <summary>Pauses all tweeners. The next playback continues from there.</summary>
    public override void DoStop()
    {
        for (var i = 0; i < tweenerList.Count; i++)
        {
            if (CheckExists(tweenerList[i]))
            {
                tweenerList[i].PauseTween();
            }
        }

        ResetPlayState();
    }

    public override void DoUpdate()
    {
        if (playStartTime is not { } start || tweenerMaxTimes <= 0f
            || Clock.RealNow - start < tweenerMaxTimes + Timeout)
        {
            return;
        }

        var isPlayForward = isPlayingForward;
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
        var finishedPlay = playCount;
        base.OnFinished(isPlayForward);
        if (finishedPlay == playCount)
        {
            // Skipped if a callback has already started the next playback.
            ResetPlayState();
        }
    }

    private void Play(bool isForward)
    {
        playCount++;
        var (hasStarted, hasFiniteTweener) = (false, false);
        for (var i = 0; i < tweenerList.Count; i++)
        {
            var tweener = tweenerList[i];
            if (!CheckExists(tweener))
            {
                continue;
            }

            if (m_playBeginning)
            {
                JumpToEndpoint(tweener, isForward);
            }

            hasStarted |= (isForward ? tweener.PlayForward() : tweener.PlayReverse()) || TryResume(tweener, isForward);
            hasFiniteTweener |= tweener.LoopType == UITweeningLoopTypeEnum.Once;
        }

        playStartTime = hasFiniteTweener ? Clock.RealNow : null;
        (isPlayingForward, isPlayingReverse) = (isForward, !isForward);
        if (!hasStarted)
        {
            OnFinished(isForward);
        }
    }

    /// <summary>Resumes a paused tweener that moves in the same direction, because it would refuse to play again.</summary>
    private static bool TryResume(UITweener tweener, bool isForward)
    {
        var isPaused = tweener is { tweenEnabled: true, IsPaused: true }
            && tweener.Direction == (isForward ? UITweeningDirection.Forward : UITweeningDirection.Reverse);
        if (isPaused)
        {
            tweener.ResumeTween();
        }

        return isPaused;
    }

    private static void JumpToEndpoint(UITweener tweener, bool isFrom)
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

    private void ResetPlayState() => (playStartTime, isPlayingForward, isPlayingReverse) = (null, false, false);

    /// <summary>Ends the playback of the group, when the longest tweener has finished.</summary>
    private void OnFinished()
    {
        if (IsPlaying())
        {
            OnFinished(isPlayingForward);
        }
    }

    private void OnHalfWay()
    {
        if (IsPlaying())
        {
            Callbacks.Raise(onHalfWayCallback, isPlayingForward);
        }
    }

    private bool CheckExists(UITweener tweener)
    {
        if (Exists(tweener))
        {
            return true;
        }

        EngineLog.Warning($"当前动画组{Name}中有存在动态移除UITweener的操作，请检查");
        return false;
    }
}
