namespace FleetEngine;

/// <summary>The way through delay and passes, forwards and backwards.</summary>
public abstract partial class Tween
{
    /// <summary>Sums of frame times miss round numbers by less than this.</summary>
    private const double Tolerance = 1e-5;

    /// <summary>The most passes that one step plays one by one; a longer step leaves out those between.</summary>
    private const int MostPassesInAStep = 100;

    private double time;
    private float delay;
    private int loops = 1;
    private LoopKind loopKind;
    private int pass;
    private double place;

    /// <summary>Set once the tween has left its delay and knows where it began.</summary>
    internal bool HasBegun { get; private set; }

    /// <summary>Seconds since the start, the delay included.</summary>
    internal double Time => time;

    /// <summary>Delay and all passes; infinite without end.</summary>
    internal double TotalDuration => loops < 0 ? double.PositiveInfinity : delay + (double)Duration * loops;

    private bool IsAtEnd => HasBegun && time >= TotalDuration - Tolerance;

    private double EndTime => loops < 0 ? delay + (double)Duration * (pass + 1) : TotalDuration;

    /// <summary>
    /// Moves to a time within delay and passes. A silent way, as back to the start, changes values but calls nobody.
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

    /// <summary>Leaves everything where it is, as if nothing had played yet.</summary>
    internal virtual void Forget() => (HasBegun, time, pass, place) = (false, 0, 0, 0);

    /// <summary>Called once, before the first step: the time to read where the target stands.</summary>
    private protected virtual void Begin()
    {
    }

    /// <summary>Moves within one pass; places run from 0 to the duration.</summary>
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
                // The next pass runs the other way and begins where this one ended.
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
