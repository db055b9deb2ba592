using FleetEngine;

namespace FleetClient;

/// <summary>Dust cloud around a destroyed object, emitted from its mesh.</summary>
public sealed class DemolitionDust : DemolitionEmitter
{
    private const float AnyTurn = 6f;

    [Authored]
    public float opacity { get; set; } = 0.25f;

    [Authored]
    public Material? dustMaterial { get; set; }

    /// <summary>Replaces <see cref="dustMaterial"/> by a random material from this list, if it isn't empty.</summary>
    [Authored]
    public Material[] dustMaterials { get; set; } = [];

    [Authored]
    public MeshRenderer? meshRenderer { get; set; }

    /// <summary>Mesh from which the dust is emitted. Null for a point.</summary>
    [Authored]
    public MeshFilter? meshFilter { get; set; }

    [Authored]
    public ParticleDynamicDust dynamic { get; set; } = new();

    [Authored]
    public ParticleCollisionDust collision { get; set; } = new();

    [Authored]
    public List<DemolitionDust> children { get; set; } = [];

    /// <summary>The current particle system.</summary>
    public ParticleSystem? particle { get; set; }

    public override bool HasChildren => children.Count > 0;

    /// <summary>Checks the materials. Without one, no dust is created.</summary>
    public override void Initialize()
    {
        initialized = dustMaterial is not null || dustMaterials.Length > 0;
        if (!initialized)
        {
            EngineLog.Warning($"{Name}: Dust material not defined.");
        }
    }

    public override void Emit()
    {
        Initialize();
        if (initialized)
        {
            Disappear();
            amountFinal = Burst;
            CreateDust(
                this, meshFilter, Particles.GetEmissionMatIndex(meshRenderer, emissionMaterial),
                Particles.CreateParticleSystemDust(this));
        }
    }

    /// <param name="settings">Settings of the dust.</param>
    /// <param name="emitMatIndex">Index of the emitting submesh.</param>
    public void CreateDust(DemolitionDust settings, MeshFilter? emitter, int emitMatIndex, ParticleSystem ps)
    {
        ps.Stop();
        var (born, moves) = (settings.emission, settings.dynamic);
        Particles.SetMain(
            ps.Main, born.lifeMin, born.lifeMax, born.sizeMin * scaleRatio, born.sizeMax * scaleRatio, moves.gravityMin,
            moves.gravityMax, moves.speedMin, moves.speedMax, AnyTurn, settings.limitations.maxParticles, born.duration);
        SetSource(ps, born.distanceRate, emitter, emitMatIndex);
        Particles.SetCollisionDust(ps.Collision, settings.collision);
        Particles.SetColorOverLife(ps.ColorOverLife, settings.opacity);
        Particles.SetRotationOverLifeTime(ps.RotationOverLife, moves);
        Particles.SetNoise(ps.Noise, settings.noise);
        Particles.SetRenderer(ps.Renderer, settings.rendering, PickMaterial(settings));
        (ps.Renderer.Alignment, ps.Renderer.Order) = (ParticleAlignment.Facing, ParticleSortMode.OldestInFront);
        ps.Play();
    }

    public void Disappear()
    {
        if (EngineObject.Exists(particle))
        {
            DemolitionPool.Instance.RecycleParticle(particle);
        }

        particle = null;
    }

    public void CopyFrom(DemolitionDust other)
    {
        base.CopyFrom(other);
        (opacity, dustMaterial, dustMaterials) = (other.opacity, other.dustMaterial, other.dustMaterials);
        dynamic.CopyFrom(other.dynamic);
        collision.CopyFrom(other.collision);
    }

    private static Material? PickMaterial(DemolitionDust settings) => settings.dustMaterials is { Length: > 0 } choice
        ? choice[RandomSource.Effects.Range(0, choice.Length)] : settings.dustMaterial;
}
