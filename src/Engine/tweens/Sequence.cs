namespace FleetEngine;

/// <summary>
/// Tweens, pauses and callbacks on one time line, which plays, loops and eases as a whole. Each tween reads where its
/// target stands when its turn first comes. Put together before its first frame.
/// </summary>
public sealed class Sequence : Tween
{
    private readonly List<Entry> entries = [];

    /// <summary>Where the tween appended last begins; joined ones begin there too.</summary>
    private float lastStart;

    public Sequence()
        : base(0f) => SetEase(Ease.Linear);

    /// <summary>Adds a tween at the end.</summary>
    public Sequence Append(Tween tween) => Insert(Duration, tween);

    /// <summary>Adds a tween that begins together with the one added before.</summary>
    public Sequence Join(Tween tween) => Insert(lastStart, tween);

    public Sequence Insert(float at, Tween tween)
    {
        if (tween.TotalDuration == double.PositiveInfinity)
        {
            EngineLog.Warning("An endless tween plays one pass in a sequence; the sequence itself may be endless.");
            tween.SetLoops(1);
        }

        tween.Parent = this;
        return Insert(new Entry(at, tween, null));
    }

    public Sequence AppendInterval(float seconds)
    {
        lastStart = Duration;
        Duration += seconds;
        return this;
    }

    public Sequence AppendCallback(Action callback) => InsertCallback(Duration, callback);

    /// <summary>Calls back when the sequence plays over this time forwards.</summary>
    public Sequence InsertCallback(float at, Action callback) => Insert(new Entry(at, null, callback));

    internal override void Forget()
    {
        base.Forget();
        entries.ForEach(static entry => entry.Forget());
    }

    private protected override void Show(double from, double to, bool isSilent)
    {
        var eased = Duration <= 0f ? 0 : Easing.Apply(Ease, to / Duration) * Duration;
        if (to >= from)
        {
            for (var i = 0; i < entries.Count && IsAlive; i++)
            {
                entries[i].Forwards(eased, isSilent);
            }
        }
        else
        {
            for (var i = entries.Count - 1; i >= 0 && IsAlive; i--)
            {
                entries[i].Backwards(eased, isSilent);
            }
        }
    }

    private Sequence Insert(Entry entry)
    {
        var place = entries.FindIndex(other => other.Start > entry.Start);
        entries.Insert(place < 0 ? entries.Count : place, entry);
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

        public void Forget()
        {
            wasCalled = false;
            tween?.Forget();
        }

        public void Forwards(double now, bool isSilent)
        {
            if (now < start - Tolerance)
            {
                return;
            }

            if (tween is not null)
            {
                Move(tween, now, isSilent);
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

        public void Backwards(double now, bool isSilent)
        {
            wasCalled &= now > start;
            if (tween is { HasBegun: true })
            {
                Move(tween, now, isSilent);
            }
        }

        /// <summary>
        /// Leaves a tween alone whose time is over or yet to come, for others may move the same thing.
        /// </summary>
        private void Move(Tween child, double now, bool isSilent)
        {
            var time = Math.Clamp(now - start, 0, child.TotalDuration);
            if ((time != child.Time || !child.HasBegun) && child.HasOwner)
            {
                child.GoTo(time, isSilent);
                child.TellEnd(isSilent);
            }
        }
    }
}
