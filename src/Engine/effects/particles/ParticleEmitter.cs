using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Decides when particles are born and gives them their first values. Births lie between the frames: particles appear
/// along the way that the emitter took, each as old as it should be, so that the frame rate doesn't show.
/// </summary>
internal sealed class ParticleEmitter(ParticleSystem system)
{
    private readonly RandomSource random = new(RandomSource.Looks.Range(0, int.MaxValue));
    private readonly ShapeSampler sampler = new();
    private Vector3 lastPosition;
    private Vector3 position;
    private Vector3 velocity;
    private float frameSeconds;
    private float owedByTime;
    private float owedByDistance;
    private bool isPlaced;

    public bool IsRunning { get; private set; }

    /// <summary>Negative during the start delay.</summary>
    public float Time { get; private set; }

    private ParticleMain Main => system.Main;

    public void Start()
    {
        (IsRunning, isPlaced) = (true, false);
        (Time, owedByTime, owedByDistance) = (0f, 0f, 0f);
    }

    public void Stop() => IsRunning = false;

    /// <summary>Brings the births of a frame.</summary>
    public void Emit(float seconds)
    {
        position = system.Transform.Position;
        if (!isPlaced)
        {
            // Whoever starts an effect may set it up and move it to its place afterwards: that is no way to leave
            // particles on.
            isPlaced = true;
            lastPosition = position;
            Time = -Main.StartDelay.At(0f, random.Value);
        }

        velocity = (position - lastPosition) / seconds;
        frameSeconds = seconds;
        if (IsRunning)
        {
            var end = Time + seconds;
            var from = MathF.Max(Time, 0f);
            var duration = MathF.Max(Main.Duration, 0.01f);
            while (from < end && IsRunning)
            {
                var cycle = MathF.Floor(from / duration) * duration;
                var cycleEnd = cycle + duration;
                if (cycleEnd <= from)
                {
                    // Rounding has put the beginning of a cycle into the one before, which would never end.
                    cycle = from;
                    cycleEnd = from + duration;
                }

                EmitWithin(from - cycle, MathF.Min(end, cycleEnd) - cycle, cycle - Time);
                IsRunning = Main.Loops || end < cycleEnd;
                from = cycleEnd;
            }

            Time = end;
        }

        lastPosition = position;
    }

    /// <summary>Brings the births between two times of one cycle.</summary>
    /// <param name="offset">From a time in the cycle to one in the frame.</param>
    private void EmitWithin(float from, float to, float offset)
    {
        var emission = system.Emission;
        if (!emission.Enabled)
        {
            return;
        }

        var progress = from / MathF.Max(Main.Duration, 0.01f);
        var share = (to - from) / frameSeconds;
        var byTime = emission.RateOverTime.At(progress, random.Value) * (to - from);
        var byDistance = emission.RateOverDistance.At(progress, random.Value)
            * Vector3.Distance(position, lastPosition) * share;
        Spread(ref owedByTime, byTime, progress, from + offset, to + offset);
        Spread(ref owedByDistance, byDistance, progress, from + offset, to + offset);
        foreach (var burst in emission.Bursts)
        {
            for (int next = BurstsBefore(burst, from), end = BurstsBefore(burst, to); next < end; next++)
            {
                for (var count = (int)MathF.Round(burst.Count.At(progress, random.Value)); count > 0; count--)
                {
                    Bear(progress, burst.Time + next * burst.Interval + offset);
                }
            }
        }
    }

    /// <summary>
    /// How often a burst has come when a time is reached. Counting so from both ends loses and doubles none.
    /// </summary>
    private static int BurstsBefore(ParticleBurst burst, float time)
    {
        var count = time <= burst.Time ? 0 : (int)MathF.Ceiling((time - burst.Time) / MathF.Max(burst.Interval, 0.01f));
        return burst.Cycles > 0 ? Math.Min(count, burst.Cycles) : count;
    }

    /// <summary>Brings as many births as have added up, at even distances.</summary>
    private void Spread(ref float owed, float more, float progress, float from, float to)
    {
        if (more <= 0f)
        {
            return;
        }

        var before = owed;
        owed += more;
        for (var next = 1f; next <= owed; next++)
        {
            Bear(progress, from + (to - from) * Maths.Clamp01((next - before) / more));
        }

        owed -= MathF.Floor(owed);
    }

    /// <param name="moment">Seconds after the frame's beginning.</param>
    private void Bear(float progress, float moment)
    {
        if (!system.TryAdd(out var places))
        {
            return;
        }

        ref var particle = ref places[0];
        var age = MathF.Max(0f, frameSeconds - moment);
        var speed = Main.Speed.At(progress, random.Value);
        var size = Main.Size.At(progress, random.Value);
        var (place, way) = sampler.Draw(system.Shape, random);
        particle = new Particle
        {
            Position = place,
            Velocity = way * speed,
            Size = new Vector3(size,
                Main.SizeY?.At(progress, random.Value) ?? size, Main.SizeZ?.At(progress, random.Value) ?? size),
            Color = Main.Color,
            Rotation = Main.Rotation.At(progress, random.Value),
            Age = age,
            Lifetime = MathF.Max(Main.Lifetime.At(progress, random.Value), 1e-3f),
            Seed = (uint)random.Range(int.MinValue, int.MaxValue),
        };
        if (Main.InWorldSpace)
        {
            BringToWorld(ref particle, progress, moment / frameSeconds);
        }

        particle.Position += particle.Velocity * age;
    }

    /// <param name="share">How far along the emitter's way of this frame the particle is born, 0 to 1.</param>
    private void BringToWorld(ref Particle particle, float progress, float share)
    {
        var scale = system.Scale;
        particle.Position = system.Transform.TransformPoint(particle.Position)
            + (lastPosition - position) * Maths.Clamp01(1f - share);
        particle.Velocity = system.Transform.TransformDirection(particle.Velocity) * scale;
        particle.Size *= scale;
        if (system.InheritedVelocity.Enabled)
        {
            particle.Velocity += velocity * system.InheritedVelocity.Share.At(progress, random.Value);
        }
    }
}
