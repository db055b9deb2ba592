using System.Buffers;
using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Gives birth to particles and moves them, on the engine's scaled time. It starts anew, without particles, each time
/// it is switched on. Settings may change at any time; most of them matter at a particle's birth. How particles look is
/// up to the <see cref="ParticleRenderer"/> beside it, which comes by itself. Copies get settings of their own, so none are
/// made before somebody asks.
/// </summary>
[ExecutionOrder(ExecutionOrderAttribute.AfterAll)]
public sealed class ParticleSystem : Component, ILateUpdate
{
    private const int FewestParticles = 16;

    private readonly ParticleEmitter emitter;
    private readonly ParticleMover mover;
    private Particle[] particles = [];

    public ParticleSystem() => (emitter, mover) = (new ParticleEmitter(this), new ParticleMover(this));

    [Authored]
    public ParticleMain Main { get => field ??= new(); set; }

    [Authored]
    public ParticleEmission Emission { get => field ??= new(); set; }

    [Authored]
    public ParticleShape Shape { get => field ??= new(); set; }

    [Authored]
    public ParticleInheritedVelocity InheritedVelocity { get => field ??= new(); set; }

    [Authored]
    public ParticleSizeOverLife SizeOverLife { get => field ??= new(); set; }

    [Authored]
    public ParticleRotationOverLife RotationOverLife { get => field ??= new(); set; }

    [Authored]
    public ParticleRotationBySpeed RotationBySpeed { get => field ??= new(); set; }

    [Authored]
    public ParticleColorOverLife ColorOverLife { get => field ??= new(); set; }

    [Authored]
    public ParticleNoise Noise { get => field ??= new(); set; }

    [Authored]
    public ParticleCollision Collision { get => field ??= new(); set; }

    public ParticleRenderer Renderer => GetComponent<ParticleRenderer>() ?? Owner.AddComponent<ParticleRenderer>();

    /// <summary>Whether particles are being born, or will be.</summary>
    public bool IsEmitting => emitter.IsRunning;

    /// <summary>
    /// From the start until a stop or, without one, until the last particle of the last cycle is gone.
    /// </summary>
    public bool IsPlaying { get; private set; }

    public int ParticleCount { get; private set; }

    /// <summary>Seconds since the start, its delay not counted.</summary>
    public float Time => emitter.Time;

    /// <summary>The box around all particles in the world.</summary>
    internal Bounds Bounds { get; private set; }

    /// <summary>In the order of their birth.</summary>
    internal Span<Particle> Particles => particles.AsSpan(0, ParticleCount);

    /// <summary>How much the objects above enlarge everything.</summary>
    internal float Scale
    {
        get
        {
            var scale = Vector3.Abs(Transform.LossyScale);
            return (scale.X + scale.Y + scale.Z) / 3f;
        }
    }

    /// <summary>Starts the first cycle, unless one is running. Particles that are left from before stay.</summary>
    public void Play(bool withChildren = true) => ForEach(withChildren, static system =>
    {
        if (system.IsActiveAndEnabled && !system.IsEmitting)
        {
            system.IsPlaying = true;
            system.emitter.Start();
        }
    });

    /// <summary>Ends the births. Particles that are there live on.</summary>
    public void Stop(bool withChildren = true) => ForEach(withChildren, static system =>
    {
        system.IsPlaying = false;
        system.emitter.Stop();
    });

    /// <summary>Takes all particles away.</summary>
    public void Clear(bool withChildren = true) => ForEach(withChildren, static system => system.ParticleCount = 0);

    void ILateUpdate.LateUpdate() => Advance(Clock.Delta);

    /// <summary>Room for one more particle; false when there are as many as may be.</summary>
    internal bool TryAdd(out Span<Particle> place)
    {
        place = default;
        if (ParticleCount >= Main.MaximumCount)
        {
            return false;
        }

        if (ParticleCount == particles.Length)
        {
            Resize(Math.Max(particles.Length * 2, FewestParticles));
        }

        place = particles.AsSpan(ParticleCount++, 1);
        return true;
    }

    protected override void OnCreated() => _ = Renderer;

    protected override void OnEnabled()
    {
        if (Main.PlaysOnEnable)
        {
            Play(withChildren: false);
        }
    }

    protected override void OnDisabled()
    {
        Stop(withChildren: false);
        Clear(withChildren: false);
        Resize(0);
    }

    /// <summary>There are many systems, and few at a time have particles: they lend each other their room.</summary>
    private void Resize(int count)
    {
        var room = count == 0 ? [] : ArrayPool<Particle>.Shared.Rent(count);
        Particles.CopyTo(room);
        if (particles.Length > 0)
        {
            ArrayPool<Particle>.Shared.Return(particles);
        }

        particles = room;
    }

    private void Advance(float seconds)
    {
        if (seconds <= 0f || !IsPlaying && ParticleCount == 0)
        {
            return;
        }

        ParticleCount = mover.Move(Particles, seconds);
        emitter.Emit(seconds);
        IsPlaying &= emitter.IsRunning || ParticleCount > 0;
        Bounds = mover.Measure(Particles);
    }

    private void ForEach(bool withChildren, Action<ParticleSystem> action)
    {
        action(this);
        if (withChildren)
        {
            ForEachBelow(Transform, action);
        }
    }

    private static void ForEachBelow(Transform place, Action<ParticleSystem> action)
    {
        for (var i = 0; i < place.ChildCount; i++)
        {
            var child = place.GetChild(i);
            if (child.Owner.GetComponent<ParticleSystem>() is { } system)
            {
                action(system);
            }

            ForEachBelow(child, action);
        }
    }
}
