using FleetClient;
using FleetEngine;

namespace UITweening;

/// <summary>
/// Animates one property of its object between two values. Can play forward only from the start or while moving in
/// reverse, and in reverse only from the end or while moving forward. Playback continues from the current position.
/// </summary>
[Scripted]
public abstract partial class UITweener : Component, IFrameUpdate
{
    private bool IsBeforeHalfWay =>
        Direction == UITweeningDirection.Forward ? CurDuration < Duration * 0.5f : CurDuration > Duration * 0.5f;

    /// <summary>
    /// Plays towards the end value. Returns false and does nothing if the tweener is already at its end or moving there.
    /// </summary>
    public bool PlayForward() => CanPlayForward && Play(isForward: true);

    /// <summary>
    /// Plays back towards the start value. Returns false and does nothing if the tweener is already at its start or moving
    /// there.
    /// </summary>
    public bool PlayReverse() => CanPlayReverse && Play(isForward: false);

    public void PauseTween()
    {
        (IsPaused, IsPlaying) = (true, false);
        InvokeCallbacks(ref nonPersistent_onPause, ref persistent_onPause);
    }

    /// <summary>Continues after a pause. Has no effect on a tweener that has finished or was killed.</summary>
    public void ResumeTween()
    {
        (IsPaused, IsPlaying) = (false, true);
        InvokeCallbacks(ref nonPersistent_onResume, ref persistent_onResume);
    }

    /// <summary>Stops the tweener at its current position. It can't be resumed.</summary>
    public void KillTween()
    {
        (IsPaused, IsPlaying) = (false, false);
        ResetPlayState();
        Kill();
        InvokeCallbacks(ref nonPersistent_onKill, ref persistent_onKill);
    }

    /// <summary>Jumps to the end of the current direction and finishes.</summary>
    public void FinishTween()
    {
        if (Direction == UITweeningDirection.Forward)
        {
            InitValueToTO();
        }
        else
        {
            InitValueToFROM();
        }

        IsPlaying = false;
        Finish();
        ResetPlayState();
        InvokeCallbacks(ref nonPersistent_onFinish, ref persistent_onFinish);
    }

    public void SetDuration(float newDuration) => Duration = newDuration;

    /// <summary>Sets the ease function. Colour and opacity tweeners don't support Shake and ignore it.</summary>
    public void SetEase(UITweeningEaseEnum easeType)
    {
        if (easeType != UITweeningEaseEnum.Shake || this is not (UITweenColor or UITweenAlpha))
        {
            Ease = easeType;
        }
    }

    public void SetAnimationCurve(Curve curve) => CustomAnimationCurve = curve;

    /// <summary>Initialises the tweener early. Called by groups, whose tweeners may not have been created yet.</summary>
    public void WakeOutside() => Wake();

    /// <summary>Jumps to the start. If the tweener is playing, it continues from there.</summary>
    public virtual void InitValueToFROM()
    {
        CurDuration = 0f;
        (CanPlayForward, CanPlayReverse, Direction) = (true, false, UITweeningDirection.Forward);
        JumpTo(0f);
    }

    /// <summary>Jumps to the end. If the tweener is playing, it continues from there.</summary>
    public virtual void InitValueToTO()
    {
        CurDuration = Duration;
        (CanPlayForward, CanPlayReverse, Direction) = (false, true, UITweeningDirection.Reverse);
        JumpTo(1f);
    }

    /// <summary>Initialises the tweener and finds its target component.</summary>
    public virtual void Wake()
    {
        if (Enabled && InitOnAwake)
        {
            InitValueToFROM();
            InitOnAwake = false;
        }
    }

    /// <summary>Calculates the animated value, such as a position, from the progress. Doesn't change the target yet.</summary>
    public abstract void SetValue(float clampedValue);

    /// <summary>Applies the value that <see cref="SetValue"/> has calculated to the target.</summary>
    public abstract void PlayAnim();

    public virtual void Finish()
    {
    }

    public virtual void Kill()
    {
    }

    /// <summary>Uses the target's current value as the start value.</summary>
    public virtual void SetFrom()
    {
    }

    /// <summary>Uses the target's current value as the end value.</summary>
    public virtual void SetTo()
    {
    }

    /// <summary>Applies the start value to the target.</summary>
    public virtual void AssumeFrom()
    {
    }

    /// <summary>Applies the end value to the target.</summary>
    public virtual void AssumeTo()
    {
    }

    protected override void OnCreated()
    {
        if (Duration <= 0f)
        {
            EngineLog.Warning($"Tweener duration of {Name} is equal or below 0, setting it to 0.");
        }

        Wake();
    }

    protected override void OnEnabled()
    {
        if (!PlayAutomatically)
        {
            return;
        }

        if (!CanPlayForward && IsPlaying)
        {
            InitValueToFROM();
        }

        PlayForward();
    }

    private bool Play(bool isForward)
    {
        if (IsPaused)
        {
            ResumeTween();
        }

        InvokeCallbacks(ref nonPersistent_onStart, ref persistent_onStart);
        SetDirection(isForward);
        clampedValue = isForward ? 0f : 1f;
        (tweenEnabled, enableTime, IsPaused, IsPlaying) = (true, Clock.RealNow, false, true);
        return true;
    }

    private void SetDirection(bool isForward)
    {
        (CanPlayForward, CanPlayReverse) = (!isForward, isForward);
        Direction = isForward ? UITweeningDirection.Forward : UITweeningDirection.Reverse;
        onHalfWayFired &= !IsBeforeHalfWay;
    }

    private void JumpTo(float progress)
    {
        clampedValue = progress;
        SetValue(progress);
        if (!(Delay && NoNeedResetToBeginning && firstEnable))
        {
            PlayAnim();
        }
    }

    private void ResetPlayState() => (enableTime, firstEnable, tweenEnabled) = (0, true, false);
}
