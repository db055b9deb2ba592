namespace FleetEngine;

/// <summary>Playback position: delay, loops and direction.</summary>
public abstract partial class Tween
{
    /// <summary>Tolerance for rounding errors in summed frame times.</summary>
    private const double Tolerance = 1e-5;

    /// <summary>Maximum number of loops played in one step. Longer steps skip the loops in between.</summary>
    private const int MaxLoopsPerStep = 100;

    private double time;
    private float delay;
    private int loops = 1;
    private LoopKind loopKind;
    private int loopIndex;
    private double loopTime;

    /// <summary>True once the delay is over and the start value has been read.</summary>
    internal bool HasBegun { get; private set; }

    /// <summary>Seconds since the start, including the delay.</summary>
    internal double Time => time;

    /// <summary>Duration of the delay and all loops in seconds; infinite for endless tweens.</summary>
    internal double TotalDuration => loops < 0 ? double.PositiveInfinity : delay + (double)Duration * loops;

    private bool IsAtEnd => HasBegun && time >= TotalDuration - Tolerance;

    private double EndTime => loops < 0 ? delay + (double)Duration * (loopIndex + 1) : TotalDuration;

    /// <summary>
    /// Moves to a time from 0 to <see cref="TotalDuration"/>. If silent, for example when rewinding, values change but no
    /// callbacks are called.
    /// </summary>
    internal void Seek(double targetTime, bool isSilent)
    {
        var end = TotalDuration;
        targetTime = targetTime >= end - Tolerance ? end : Math.Max(targetTime, 0);
        time = targetTime;
        if (!HasBegun)
        {
            if (targetTime < delay || isSilent)
            {
                return;
            }

            HasBegun = true;
            Begin();
        }

        MoveThroughLoops(Math.Max(targetTime - delay, 0), isSilent);
        if (!isSilent && IsAlive)
        {
            onStep?.Invoke();
        }
    }

    /// <summary>Resets the state to that of a new tween, without changing the animated value.</summary>
    internal virtual void ResetTime() => (HasBegun, time, loopIndex, loopTime) = (false, 0, 0, 0);

    /// <summary>Called once before the first step. Override it to read the start value.</summary>
    private protected virtual void Begin()
    {
    }

    /// <summary>Applies the values for a position in a loop, from 0 to the duration.</summary>
    private protected abstract void ApplyValues(double fromTime, double toTime, bool isSilent);

    private void MoveThroughLoops(double targetTime, bool isSilent)
    {
        var targetLoop = Duration <= 0f ? 0 : (int)Math.Min(targetTime / Duration, loops < 0 ? int.MaxValue : loops - 1);
        if (Math.Abs(targetLoop - loopIndex) > MaxLoopsPerStep)
        {
            loopIndex = targetLoop - MaxLoopsPerStep * Math.Sign(targetLoop - loopIndex);
        }

        while (loopIndex != targetLoop && IsAlive)
        {
            var isForward = targetLoop > loopIndex;
            ShowInLoop(isForward ? Duration : 0, isSilent);
            loopIndex += isForward ? 1 : -1;
            if (loopKind == LoopKind.Restart)
            {
                var restartTime = isForward ? 0 : Duration;
                ApplyValues(loopTime, restartTime, isSilent: true);
                loopTime = restartTime;
            }
            else
            {
                // The next loop runs in the opposite direction and starts where this one ended.
                loopTime = isForward ? 0 : Duration;
            }
        }

        if (IsAlive)
        {
            ShowInLoop(Math.Min(targetTime - (double)Duration * loopIndex, Duration), isSilent);
        }
    }

    private void ShowInLoop(double toTime, bool isSilent)
    {
        var fromTime = loopTime;
        loopTime = toTime;
        var isMirrored = loopKind == LoopKind.BackAndForth && (loopIndex & 1) == 1;
        ApplyValues(isMirrored ? Duration - fromTime : fromTime, isMirrored ? Duration - toTime : toTime, isSilent);
    }
}
