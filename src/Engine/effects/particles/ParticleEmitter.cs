using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Creates particles with their initial values. Creation times are distributed within a frame: particles appear along the
/// emitter's path and already have the matching age, so that effects look the same at every frame rate.
/// </summary>
internal sealed class ParticleEmitter(ParticleSystem system)
{
    private readonly RandomSource random = new(RandomSource.Effects.Range(0, int.MaxValue));
    private readonly ShapeSampler sampler = new();
    private Vector3 lastPosition;
    private Vector3 position;
    private Vector3 velocity;
    private float frameSeconds;
    private float pendingByTime;
    private float pendingByDistance;
    private bool hasPosition;

    public bool IsRunning { get; private set; }

    /// <summary>Seconds since the start. Negative during the start delay.</summary>
    public float Time { get; private set; }

    private ParticleMain Main => system.Main;

    public void Start()
    {
        (IsRunning, hasPosition) = (true, false);
        (Time, pendingByTime, pendingByDistance) = (0f, 0f, 0f);
    }

    public void Stop() => IsRunning = false;

    /// <summary>Creates the particles of a frame.</summary>
    public void EmitFrame(float seconds)
    {
        position = system.Transform.Position;
        if (!hasPosition)
        {
            // Read the start position only now: callers may start an effect before they move it to its place, and that
            // movement must not create particles.
            hasPosition = true;
            lastPosition = position;
            Time = -Main.StartDelay.Evaluate(0f, random.Value);
        }

        velocity = (position - lastPosition) / seconds;
        frameSeconds = seconds;
        if (IsRunning)
        {
            var endTime = Time + seconds;
            var startTime = MathF.Max(Time, 0f);
            var duration = MathF.Max(Main.Duration, 0.01f);
            while (startTime < endTime && IsRunning)
            {
                var cycleStart = MathF.Floor(startTime / duration) * duration;
                var cycleEnd = cycleStart + duration;
                if (cycleEnd <= startTime)
                {
                    // Due to rounding, the previous cycle was found again. Skip it to avoid an endless loop.
                    cycleStart = startTime;
                    cycleEnd = startTime + duration;
                }

                EmitWithin(startTime - cycleStart, MathF.Min(endTime, cycleEnd) - cycleStart, cycleStart - Time);
                IsRunning = Main.Loops || endTime < cycleEnd;
                startTime = cycleEnd;
            }

            Time = endTime;
        }

        lastPosition = position;
    }

    /// <summary>Creates the particles between two times of one cycle.</summary>
    /// <param name="offset">Added to a time in the cycle to get the time in the frame.</param>
    private void EmitWithin(float fromTime, float toTime, float offset)
    {
        var emission = system.Emission;
        if (!emission.Enabled)
        {
            return;
        }

        var progress = fromTime / MathF.Max(Main.Duration, 0.01f);
        var fraction = (toTime - fromTime) / frameSeconds;
        var countByTime = emission.RateOverTime.Evaluate(progress, random.Value) * (toTime - fromTime);
        var countByDistance = emission.RateOverDistance.Evaluate(progress, random.Value)
            * Vector3.Distance(position, lastPosition) * fraction;
        EmitPending(ref pendingByTime, countByTime, progress, fromTime + offset, toTime + offset);
        EmitPending(ref pendingByDistance, countByDistance, progress, fromTime + offset, toTime + offset);
        foreach (var burst in emission.Bursts)
        {
            for (int burstIndex = CountBurstsBefore(burst, fromTime),
                burstEnd = CountBurstsBefore(burst, toTime); burstIndex < burstEnd; burstIndex++)
            {
                for (var count = (int)MathF.Round(burst.Count.Evaluate(progress, random.Value)); count > 0; count--)
                {
                    EmitParticle(progress, burst.Time + burstIndex * burst.Interval + offset);
                }
            }
        }
    }

    /// <summary>
    /// Number of repetitions of a burst before a time. The difference between two times neither skips nor repeats any.
    /// </summary>
    private static int CountBurstsBefore(ParticleBurst burst, float time)
    {
        var count = time <= burst.Time ? 0 : (int)MathF.Ceiling((time - burst.Time) / MathF.Max(burst.Interval, 0.01f));
        return burst.Cycles > 0 ? Math.Min(count, burst.Cycles) : count;
    }

    /// <summary>
    /// Accumulates fractions of particles and creates the whole ones, evenly distributed over the time span.
    /// </summary>
    private void EmitPending(ref float pendingCount, float newCount, float progress, float fromTime, float toTime)
    {
        if (newCount <= 0f)
        {
            return;
        }

        var previousCount = pendingCount;
        pendingCount += newCount;
        for (var next = 1f; next <= pendingCount; next++)
        {
            EmitParticle(progress, fromTime + (toTime - fromTime) * Maths.Clamp01((next - previousCount) / newCount));
        }

        pendingCount -= MathF.Floor(pendingCount);
    }

    /// <param name="time">Creation time in seconds since the start of the frame.</param>
    private void EmitParticle(float progress, float time)
    {
        if (!system.TryAdd(out var particles))
        {
            return;
        }

        ref var particle = ref particles[0];
        var age = MathF.Max(0f, frameSeconds - time);
        var speed = Main.Speed.Evaluate(progress, random.Value);
        var size = Main.Size.Evaluate(progress, random.Value);
        var (position, direction) = sampler.Sample(system.Shape, random);
        particle = new Particle
        {
            Position = position,
            Velocity = direction * speed,
            Size = new Vector3(size,
                Main.SizeY?.Evaluate(progress, random.Value) ?? size, Main.SizeZ?.Evaluate(progress, random.Value) ?? size),
            Color = Main.Color,
            Rotation = Main.Rotation.Evaluate(progress, random.Value),
            Age = age,
            Lifetime = MathF.Max(Main.Lifetime.Evaluate(progress, random.Value), 1e-3f),
            Seed = (uint)random.Range(int.MinValue, int.MaxValue),
        };
        if (Main.InWorldSpace)
        {
            TransformToWorld(ref particle, progress, time / frameSeconds);
        }

        particle.Position += particle.Velocity * age;
    }

    /// <param name="fraction">
    /// Fraction of the emitter's movement in this frame at which the particle is created, from 0 to 1.
    /// </param>
    private void TransformToWorld(ref Particle particle, float progress, float fraction)
    {
        var scale = system.Scale;
        particle.Position = system.Transform.TransformPoint(particle.Position)
            + (lastPosition - position) * Maths.Clamp01(1f - fraction);
        particle.Velocity = system.Transform.TransformDirection(particle.Velocity) * scale;
        particle.Size *= scale;
        if (system.InheritedVelocity.Enabled)
        {
            particle.Velocity += velocity * system.InheritedVelocity.Fraction.Evaluate(progress, random.Value);
        }
    }
}
