using System.Numerics;
using FleetEngine;

namespace UITweening;

/// <summary>
/// Settings and current state of a tweener. All are saved in templates, and copies continue from the original's state.
/// </summary>
[Authored]
public abstract partial class UITweener
{
    public UITweeningEaseEnum Ease = UITweeningEaseEnum.Linear;

    public UITweeningLoopTypeEnum LoopType;

    /// <summary>True if the next <see cref="Wake"/> sets the tweener to its start.</summary>
    public bool InitOnAwake = true;

    public Curve CustomAnimationCurve = UITweeningCurves.Custom;

    /// <summary>Not used by any ease function.</summary>
    public Curve PunchAnimationCurve = UITweeningCurves.Punch;

    public Curve ShakeAnimationCurve = UITweeningCurves.Shake;

    /// <summary>True to play forward whenever the component is enabled.</summary>
    public bool PlayAutomatically;

    /// <summary>True to wait for <see cref="DelayDuration"/> before playing.</summary>
    public bool Delay;

    /// <summary>True to keep the target unchanged until the delay is over.</summary>
    public bool NoNeedResetToBeginning;

    public bool CanPlayForward;

    public bool CanPlayReverse;

    public bool IsPaused;

    public bool IsPlaying;

    /// <summary>Delay before playing, in seconds of real time, even if the tweener uses scaled time.</summary>
    public float DelayDuration;

    public bool IgnoreTimeScale = true;

    /// <summary>How far a shake moves the target per update.</summary>
    public float ShakePunchAmount;

    public Vector3 ShakePunchDirection;

    /// <summary>Last calculated progress, from 0 at the start value to 1 at the end value.</summary>
    public float clampedValue;

    /// <summary>Real time at which the last playback started; 0 after it has ended.</summary>
    public double enableTime;

    /// <summary>True if the delay hasn't been applied yet.</summary>
    public bool firstEnable = true;

    public bool tweenEnabled;

    public bool onHalfWayFired;

    /// <summary>Duration of one pass in seconds. Negative values are set to 0.</summary>
    public float Duration
    {
        get;
        set => field = value > 0f ? value : 0f;
    } = 1f;

    public UITweeningDirection Direction { get; set; }

    /// <summary>Current position in seconds from the start. Decreases when playing in reverse.</summary>
    public float CurDuration { get; set; }
}
