using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Creates particles with their initial values. Creation times are distributed within a frame: particles appear along the
/// emitter's path and already have the matching age, so that effects look the same at every frame rate.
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

    /// <summary>Seconds since the start. Negative during the start delay.</summary>
    public float Time { get; private set; }

    private ParticleMain Main => system.Main;

    public void Start()
    {
        (IsRunning, isPlaced) = (true, false);
        (Time, owedByTime, owedByDistance) = (0f, 0f, 0f);
    }

    public void Stop() => IsRunning = false;

    /// <summary>Creates the particles of a frame.</summary>
    public void Emit(float seconds)
    {
        position = system.Transform.Position;
        if (!isPlaced)
        {
            // Read the start position only now: callers may start an effect before they move it to its place, and that
            // movement must not create particles.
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
                    // Due to rounding, the previous cycle was found again. Skip it to avoid an endless loop.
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

    /// <summary>Creates the particles between two times of one cycle.</summary>
    /// <param name="offset">Added to a time in the cycle to get the time in the frame.</param>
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
    /// Number of repetitions of a burst before a time. The difference between two times neither skips nor repeats any.
    /// </summary>
    private static int BurstsBefore(ParticleBurst burst, float time)
    {
        var count = time <= burst.Time ? 0 : (int)MathF.Ceiling((time - burst.Time) / MathF.Max(burst.Interval, 0.01f));
        return burst.Cycles > 0 ? Math.Min(count, burst.Cycles) : count;
    }

    /// <summary>
    /// Accumulates fractions of particles and creates the whole ones, evenly distributed over the time span.
    /// </summary>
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

    /// <param name="moment">Creation time in seconds since the start of the frame.</param>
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

    /// <param name="share">
    /// Fraction of the emitter's movement in this frame at which the particle is created, from 0 to 1.
    /// </param>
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
