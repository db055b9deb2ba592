namespace FleetEngine;

/// <summary>Playback position: delay, loops and direction.</summary>
public abstract partial class Tween
{
    /// <summary>Tolerance for rounding errors in summed frame times.</summary>
    private const double Tolerance = 1e-5;

    /// <summary>Maximum number of loops played in one step. Longer steps skip the loops in between.</summary>
    private const int MostPassesInAStep = 100;

    private double time;
    private float delay;
    private int loops = 1;
    private LoopKind loopKind;
    private int pass;
    private double place;

    /// <summary>True once the delay is over and the start value has been read.</summary>
    internal bool HasBegun { get; private set; }

    /// <summary>Seconds since the start, including the delay.</summary>
    internal double Time => time;

    /// <summary>Duration of the delay and all loops in seconds; infinite for endless tweens.</summary>
    internal double TotalDuration => loops < 0 ? double.PositiveInfinity : delay + (double)Duration * loops;

    private bool IsAtEnd => HasBegun && time >= TotalDuration - Tolerance;

    private double EndTime => loops < 0 ? delay + (double)Duration * (pass + 1) : TotalDuration;

    /// <summary>
    /// Moves to a time from 0 to <see cref="TotalDuration"/>. If silent, for example when rewinding, values change but no
    /// callbacks are called.
    /// </summary>
    internal void GoTo(double target, bool isSilent)
    {
        var end = TotalDuration;
        target = target >= end - Tolerance ? end : Math.Max(target, 0);
        time = target;
        if (!HasBegun)
        {
            if (target < delay || isSilent)
            {
                return;
            }

            HasBegun = true;
            Begin();
        }

        Travel(Math.Max(target - delay, 0), isSilent);
        if (!isSilent && IsAlive)
        {
            onStep?.Invoke();
        }
    }

    /// <summary>Resets the state to that of a new tween, without changing the animated value.</summary>
    internal virtual void Forget() => (HasBegun, time, pass, place) = (false, 0, 0, 0);

    /// <summary>Called once before the first step. Override it to read the start value.</summary>
    private protected virtual void Begin()
    {
    }

    /// <summary>Applies the values for a position in a loop, from 0 to the duration.</summary>
    private protected abstract void Show(double from, double to, bool isSilent);

    private void Travel(double target, bool isSilent)
    {
        var targetPass = Duration <= 0f ? 0 : (int)Math.Min(target / Duration, loops < 0 ? int.MaxValue : loops - 1);
        if (Math.Abs(targetPass - pass) > MostPassesInAStep)
        {
            pass = targetPass - MostPassesInAStep * Math.Sign(targetPass - pass);
        }

        while (pass != targetPass && IsAlive)
        {
            var isForward = targetPass > pass;
            ShowInPass(isForward ? Duration : 0, isSilent);
            pass += isForward ? 1 : -1;
            if (loopKind == LoopKind.Restart)
            {
                var opposite = isForward ? 0 : Duration;
                Show(place, opposite, isSilent: true);
                place = opposite;
            }
            else
            {
                // The next loop runs in the opposite direction and starts where this one ended.
                place = isForward ? 0 : Duration;
            }
        }

        if (IsAlive)
        {
            ShowInPass(Math.Min(target - (double)Duration * pass, Duration), isSilent);
        }
    }

    private void ShowInPass(double to, bool isSilent)
    {
        var from = place;
        place = to;
        var isMirrored = loopKind == LoopKind.BackAndForth && (pass & 1) == 1;
        Show(isMirrored ? Duration - from : from, isMirrored ? Duration - to : to, isSilent);
    }
}
