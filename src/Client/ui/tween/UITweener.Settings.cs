using System.Numerics;
using FleetEngine;

namespace UITweening;

/// <summary>
/// How a tweener moves, and where it stands. Templates store all of it, and copies go on from where their original was.
/// </summary>
[Authored]
public abstract partial class UITweener
{
    public UITweeningEaseEnum Ease = UITweeningEaseEnum.Linear;

    public UITweeningLoopTypeEnum LoopType;

    /// <summary>Whether the first <see cref="Wake"/> is still to put the tweener to its start.</summary>
    public bool InitOnAwake = true;

    public Curve CustomAnimationCurve = UITweeningCurves.Custom;

    /// <summary>Kept for templates that carry it; no ease follows it.</summary>
    public Curve PunchAnimationCurve = UITweeningCurves.Punch;

    public Curve ShakeAnimationCurve = UITweeningCurves.Shake;

    /// <summary>Plays forward whenever the component is enabled.</summary>
    public bool PlayAutomatically;

    /// <summary>Whether a play waits for <see cref="DelayDuration"/> first.</summary>
    public bool Delay;

    /// <summary>Leaves the target's look alone until the delay is over.</summary>
    public bool NoNeedResetToBeginning;

    public bool CanPlayForward;

    public bool CanPlayReverse;

    public bool IsPaused;

    public bool IsPlaying;

    /// <summary>Seconds of real time, whatever clock the tweener follows.</summary>
    public float DelayDuration;

    public bool IgnoreTimeScale = true;

    /// <summary>How far a shake goes with each step.</summary>
    public float ShakePunchAmount;

    public Vector3 ShakePunchDirection;

    /// <summary>The last sample.</summary>
    public float clampedValue;

    /// <summary>The real time of the last play; 0 once it has ended.</summary>
    public double enableTime;

    /// <summary>The delay is still to be served.</summary>
    public bool firstEnable = true;

    public bool tweenEnabled;

    public bool onHalfWayFired;

    /// <summary>Seconds of one pass, never less than none.</summary>
    public float Duration
    {
        get;
        set => field = value > 0f ? value : 0f;
    } = 1f;

    public UITweeningDirection Direction { get; set; }

    /// <summary>Seconds since the start of the pass, or up to it in reverse.</summary>
    public float CurDuration { get; set; }
}
