using FleetClient;
using FleetEngine;

namespace UITweening;

/// <summary>
/// Moves one property of its object between two ends. It may play forward only while it stands at the start or runs
/// back, and in reverse only the other way round; a play goes on from where the tweener stands.
/// </summary>
[Scripted]
public abstract partial class UITweener : Component, IFrameUpdate
{
    private bool IsBeforeHalfWay =>
        Direction == UITweeningDirection.Forward ? CurDuration < Duration * 0.5f : CurDuration > Duration * 0.5f;

    /// <summary>False, and nothing else, when the tweener stands at its end or is on its way there.</summary>
    public bool PlayForward() => CanPlayForward && Play(forward: true);

    /// <summary>False, and nothing else, when the tweener stands at its start or is on its way there.</summary>
    public bool PlayReverse() => CanPlayReverse && Play(forward: false);

    public void PauseTween()
    {
        (IsPaused, IsPlaying) = (true, false);
        Tell(ref nonPersistent_onPause, ref persistent_onPause);
    }

    /// <summary>Goes on after a pause. What has finished or was killed stays so.</summary>
    public void ResumeTween()
    {
        (IsPaused, IsPlaying) = (false, true);
        Tell(ref nonPersistent_onResume, ref persistent_onResume);
    }

    /// <summary>Stops where it stands.</summary>
    public void KillTween()
    {
        (IsPaused, IsPlaying) = (false, false);
        Rest();
        Kill();
        Tell(ref nonPersistent_onKill, ref persistent_onKill);
    }

    /// <summary>Goes at once to the end that it is heading for.</summary>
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
        Rest();
        Tell(ref nonPersistent_onFinish, ref persistent_onFinish);
    }

    public void SetDuration(float newDuration) => Duration = newDuration;

    /// <summary>Colours and opacities can't shake and keep the ease they have.</summary>
    public void SetEase(UITweeningEaseEnum easeType)
    {
        if (easeType != UITweeningEaseEnum.Shake || this is not (UITweenColor or UITweenAlpha))
        {
            Ease = easeType;
        }
    }

    public void SetAnimationCurve(Curve curve) => CustomAnimationCurve = curve;

    /// <summary>For groups, which gather tweeners whose own creation may be still to come.</summary>
    public void WakeOutside() => Wake();

    /// <summary>Puts the tweener to its start. One that runs goes on from there.</summary>
    public virtual void InitValueToFROM()
    {
        CurDuration = 0f;
        (CanPlayForward, CanPlayReverse, Direction) = (true, false, UITweeningDirection.Forward);
        Snap(0f);
    }

    /// <summary>Puts the tweener to its end. One that runs goes on from there.</summary>
    public virtual void InitValueToTO()
    {
        CurDuration = Duration;
        (CanPlayForward, CanPlayReverse, Direction) = (false, true, UITweeningDirection.Reverse);
        Snap(1f);
    }

    /// <summary>Finds what the tweener writes to.</summary>
    public virtual void Wake()
    {
        if (Enabled && InitOnAwake)
        {
            InitValueToFROM();
            InitOnAwake = false;
        }
    }

    /// <summary>Works out the value between the two ends.</summary>
    public abstract void SetValue(float clampedValue);

    /// <summary>Writes the value to the target.</summary>
    public abstract void PlayAnim();

    public virtual void Finish()
    {
    }

    public virtual void Kill()
    {
    }

    /// <summary>Takes the target's present value as the start.</summary>
    public virtual void SetFrom()
    {
    }

    /// <summary>Takes the target's present value as the end.</summary>
    public virtual void SetTo()
    {
    }

    /// <summary>Shows the start on the target.</summary>
    public virtual void AssumeFrom()
    {
    }

    /// <summary>Shows the end on the target.</summary>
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

    private bool Play(bool forward)
    {
        if (IsPaused)
        {
            ResumeTween();
        }

        Tell(ref nonPersistent_onStart, ref persistent_onStart);
        Turn(forward);
        clampedValue = forward ? 0f : 1f;
        (tweenEnabled, enableTime, IsPaused, IsPlaying) = (true, Clock.RealNow, false, true);
        return true;
    }

    private void Turn(bool forward)
    {
        (CanPlayForward, CanPlayReverse) = (!forward, forward);
        Direction = forward ? UITweeningDirection.Forward : UITweeningDirection.Reverse;
        onHalfWayFired &= !IsBeforeHalfWay;
    }

    private void Snap(float end)
    {
        clampedValue = end;
        SetValue(end);
        if (!(Delay && NoNeedResetToBeginning && firstEnable))
        {
            PlayAnim();
        }
    }

    private void Rest() => (enableTime, firstEnable, tweenEnabled) = (0, true, false);
}
