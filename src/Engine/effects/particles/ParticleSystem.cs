using System.Buffers;
using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Creates and moves particles, in effect time. Restarts without particles whenever it is enabled. Settings can be
/// changed at any time, but most affect only new particles. The <see cref="ParticleRenderer"/> on the same object draws
/// the particles; it is added automatically. Settings objects are created on first access, because every copy of the
/// system has its own.
/// </summary>
[ExecutionOrder(ExecutionOrderAttribute.AfterAll)]
public sealed class ParticleSystem : Component, ILateUpdate
{
    private const int MinCapacity = 16;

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

    /// <summary>True if particles are being created, or will be after the start delay.</summary>
    public bool IsEmitting => emitter.IsRunning;

    /// <summary>
    /// True from the start until the system is stopped, or until the last particle of the last cycle has disappeared.
    /// </summary>
    public bool IsPlaying { get; private set; }

    public int ParticleCount { get; private set; }

    /// <summary>Seconds since the start, without the start delay.</summary>
    public float Time => emitter.Time;

    /// <summary>Bounding box of all particles in world space.</summary>
    internal Bounds Bounds { get; private set; }

    /// <summary>All existing particles, sorted by age with the oldest first.</summary>
    internal Span<Particle> Particles => particles.AsSpan(0, ParticleCount);

    /// <summary>World scale, averaged over the three axes.</summary>
    internal float Scale
    {
        get
        {
            var scale = Vector3.Abs(Transform.LossyScale);
            return (scale.X + scale.Y + scale.Z) / 3f;
        }
    }

    /// <summary>Starts the first cycle, unless the system is already emitting. Existing particles remain.</summary>
    public void Play(bool withChildren = true) => ForEach(withChildren, static system =>
    {
        if (system.IsActiveAndEnabled && !system.IsEmitting)
        {
            system.IsPlaying = true;
            system.emitter.Start();
        }
    });

    /// <summary>Stops creating particles. Existing ones remain until the end of their lifetime.</summary>
    public void Stop(bool withChildren = true) => ForEach(withChildren, static system =>
    {
        system.IsPlaying = false;
        system.emitter.Stop();
    });

    /// <summary>Removes all particles.</summary>
    public void Clear(bool withChildren = true) => ForEach(withChildren, static system => system.ParticleCount = 0);

    void ILateUpdate.LateUpdate() => UpdateParticles(Main.IgnoresEffectScale ? Clock.Delta : Clock.EffectDelta);

    /// <summary>Adds space for one particle. False if the maximum number is reached.</summary>
    internal bool TryAdd(out Span<Particle> particle)
    {
        particle = default;
        if (ParticleCount >= Main.MaxParticles)
        {
            return false;
        }

        if (ParticleCount == particles.Length)
        {
            ResizeBuffer(Math.Max(particles.Length * 2, MinCapacity));
        }

        particle = particles.AsSpan(ParticleCount++, 1);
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
        ResizeBuffer(0);
    }

    /// <summary>
    /// Changes the space for particles. Uses pooled arrays: there are many systems, but only a few have particles at
    /// the same time.
    /// </summary>
    private void ResizeBuffer(int count)
    {
        var buffer = count == 0 ? [] : ArrayPool<Particle>.Shared.Rent(count);
        Particles.CopyTo(buffer);
        if (particles.Length > 0)
        {
            ArrayPool<Particle>.Shared.Return(particles);
        }

        particles = buffer;
    }

    private void UpdateParticles(float seconds)
    {
        if (seconds <= 0f || !IsPlaying && ParticleCount == 0)
        {
            return;
        }

        ParticleCount = mover.UpdateParticles(Particles, seconds);
        emitter.EmitFrame(seconds);
        IsPlaying &= emitter.IsRunning || ParticleCount > 0;
        Bounds = mover.ComputeBounds(Particles);
    }

    private void ForEach(bool withChildren, Action<ParticleSystem> action)
    {
        action(this);
        if (withChildren)
        {
            ForEachInChildren(Transform, action);
        }
    }

    private static void ForEachInChildren(Transform transform, Action<ParticleSystem> action)
    {
        for (var i = 0; i < transform.ChildCount; i++)
        {
            var child = transform.GetChild(i);
            if (child.Owner.GetComponent<ParticleSystem>() is { } system)
            {
                action(system);
            }

            ForEachInChildren(child, action);
        }
    }
}
