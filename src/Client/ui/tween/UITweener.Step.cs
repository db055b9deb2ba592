/*
 * Moves a playing tweener by one frame. The current position is sampled and applied, update
 * callbacks run, and only then is the end checked and time advanced. A position that reaches the
 * end is thus shown in the next update, which also finishes or loops the tweener.
 */
using FleetEngine;

namespace UITweening;

/// <summary>Frame update of a tweener: first applies the current position, then advances it.</summary>
public abstract partial class UITweener
{
    void IFrameUpdate.FrameUpdate()
    {
        if (!tweenEnabled || IsPaused || IsWaiting())
        {
            return;
        }

        var curve = Ease == UITweeningEaseEnum.Shake ? ShakeAnimationCurve : CustomAnimationCurve;
        clampedValue = UITweeningUtilities.GetSample(CurDuration, Duration, Ease, curve);
        SetValue(clampedValue);
        PlayAnim();
        InvokeCallbacks(ref nonPersistent_onUpdate, ref persistent_onUpdate);
        if (!tweenEnabled)
        {
            return; // a callback has stopped the tweener
        }

        if (LoopType != UITweeningLoopTypeEnum.Once)
        {
            HandleLoopEnd();
        }
        else if (HasReachedEnd)
        {
            FinishTween();
            return;
        }

        AdvanceTime();
    }

    private bool HasReachedEnd => Direction switch
    {
        UITweeningDirection.Forward => CurDuration == Duration,
        UITweeningDirection.Reverse => CurDuration == 0f,
        _ => false,
    };

    private bool IsWaiting()
    {
        if (!Delay)
        {
            return false;
        }

        // Once cleared, the flag stays false until the tweener finishes or is killed, so loops and
        // changes of direction don't wait again.
        firstEnable &= Clock.RealNow - enableTime < DelayDuration;
        return firstEnable;
    }

    private void HandleLoopEnd()
    {
        if (CurDuration > 0f && CurDuration < Duration)
        {
            return;
        }

        var isForward = Direction == UITweeningDirection.Forward;
        if (LoopType == UITweeningLoopTypeEnum.PingPong)
        {
            if (CurDuration >= Duration)
            {
                SetDirection(isForward: false);
            }
            else if (CurDuration <= 0f)
            {
                SetDirection(isForward: true);
            }
        }
        else if (isForward && CurDuration >= Duration)
        {
            InitValueToFROM();
            // InitValueToFROM marks the tweener as ready to play forward. SetDirection must follow
            // to mark it as moving, or the halfway check would fire at once.
            SetDirection(isForward: true);
        }
        else if (!isForward && CurDuration <= 0f)
        {
            InitValueToTO();
            SetDirection(isForward: false);
        }
    }

    private void AdvanceTime()
    {
        CurDuration += (IgnoreTimeScale ? Clock.UnscaledDelta : Clock.Delta) * (int)Direction;
        if (!onHalfWayFired && IsPastHalfWay)
        {
            // This is set before the callbacks because one that reverses the tweener clears it
            // again.
            onHalfWayFired = true;
            InvokeCallbacks(ref nonPersistent_onHalfWay, ref persistent_onHalfWay);
        }

        // HasReachedEnd compares for equality and relies on this: with a duration of 1, 1.05
        // becomes exactly 1.
        CurDuration = Math.Clamp(CurDuration, 0f, Duration);
    }

    private bool IsPastHalfWay =>
        (CanPlayReverse && CurDuration > Duration * 0.5f) || (CanPlayForward && CurDuration < Duration * 0.5f);
}
