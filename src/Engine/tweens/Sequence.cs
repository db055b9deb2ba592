namespace FleetEngine;

/// <summary>
/// Timeline of tweens, pauses and callbacks that plays, loops and eases as a whole. Each tween reads its start value when
/// it first plays. Add all entries before the first frame.
/// </summary>
public sealed class Sequence : Tween
{
    private readonly List<Entry> entries = [];

    /// <summary>Start time of the last entry, where <see cref="Join"/> adds the next one.</summary>
    private float lastStart;

    public Sequence()
        : base(0f) => SetEase(Ease.Linear);

    /// <summary>Adds a tween at the end.</summary>
    public Sequence Append(Tween tween) => Insert(Duration, tween);

    /// <summary>Adds a tween that starts at the same time as the previous entry.</summary>
    public Sequence Join(Tween tween) => Insert(lastStart, tween);

    public Sequence Insert(float startTime, Tween tween)
    {
        if (tween.TotalDuration == double.PositiveInfinity)
        {
            EngineLog.Warning("An endless tween is played once in a sequence. Set the loops of the sequence instead.");
            tween.SetLoops(1);
        }

        tween.Parent = this;
        return Insert(new Entry(startTime, tween, null));
    }

    public Sequence AppendInterval(float seconds)
    {
        lastStart = Duration;
        Duration += seconds;
        return this;
    }

    public Sequence AppendCallback(Action callback) => InsertCallback(Duration, callback);

    /// <summary>Adds a callback at a time in seconds. Called only when playing forwards.</summary>
    public Sequence InsertCallback(float startTime, Action callback) => Insert(new Entry(startTime, null, callback));

    internal override void ResetTime()
    {
        base.ResetTime();
        entries.ForEach(static entry => entry.Reset());
    }

    private protected override void ApplyValues(double fromTime, double toTime, bool isSilent)
    {
        var easedTime = Duration <= 0f ? 0 : Easing.Apply(Ease, toTime / Duration) * Duration;
        if (toTime >= fromTime)
        {
            for (var i = 0; i < entries.Count && IsAlive; i++)
            {
                entries[i].PlayForwards(easedTime, isSilent);
            }
        }
        else
        {
            for (var i = entries.Count - 1; i >= 0 && IsAlive; i--)
            {
                entries[i].PlayBackwards(easedTime, isSilent);
            }
        }
    }

    private Sequence Insert(Entry entry)
    {
        var index = entries.FindIndex(other => other.Start > entry.Start);
        entries.Insert(index < 0 ? entries.Count : index, entry);
        lastStart = entry.Start;
        Duration = MathF.Max(Duration, entry.Start + (float)(entry.Tween?.TotalDuration ?? 0));
        return this;
    }

    private sealed class Entry(float start, Tween? tween, Action? callback)
    {
        private const double Tolerance = 1e-5;

        private bool wasCalled;

        public float Start => start;

        public Tween? Tween => tween;

        public void Reset()
        {
            wasCalled = false;
            tween?.ResetTime();
        }

        public void PlayForwards(double sequenceTime, bool isSilent)
        {
            if (sequenceTime < start - Tolerance)
            {
                return;
            }

            if (tween is not null)
            {
                Move(tween, sequenceTime, isSilent);
            }
            else if (!wasCalled)
            {
                wasCalled = true;
                if (!isSilent)
                {
                    callback!();
                }
            }
        }

        public void PlayBackwards(double sequenceTime, bool isSilent)
        {
            wasCalled &= sequenceTime > start;
            if (tween is { HasBegun: true })
            {
                Move(tween, sequenceTime, isSilent);
            }
        }

        /// <summary>
        /// Skips tweens that are finished or haven't started, because other code may be changing the same value.
        /// </summary>
        private void Move(Tween child, double sequenceTime, bool isSilent)
        {
            var time = Math.Clamp(sequenceTime - start, 0, child.TotalDuration);
            if ((time != child.Time || !child.HasBegun) && child.HasOwner)
            {
                child.Seek(time, isSilent);
                child.NotifyEnd(isSilent);
            }
        }
    }
}
