using FleetEngine;

namespace FleetClient;

/// <summary>The cloud around something that has broken, out of the mesh that it was.</summary>
public sealed class DemolitionDust : Component
{
    private const int Burst = 30;
    private const float AnyTurn = 6f;

    [Authored]
    public float opacity { get; set; } = 0.25f;

    public float scaleRatio { get; private set; } = 1f;

    [Authored]
    public Material? dustMaterial { get; set; }

    /// <summary>One of them is drawn, instead of the single one.</summary>
    [Authored]
    public Material[] dustMaterials { get; set; } = [];

    [Authored]
    public Material? emissionMaterial { get; set; }

    [Authored]
    public MeshRenderer? meshRenderer { get; set; }

    /// <summary>Where the dust comes from; a point when there is none.</summary>
    [Authored]
    public MeshFilter? meshFilter { get; set; }

    [Authored]
    public ParticleEmission emission { get; set; } = new();

    [Authored]
    public ParticleDynamicDust dynamic { get; set; } = new();

    [Authored]
    public ParticleNoise noise { get; set; } = new();

    [Authored]
    public ParticleCollisionDust collision { get; set; } = new();

    [Authored]
    public ParticleLimitations limitations { get; set; } = new();

    [Authored]
    public ParticleRendering rendering { get; set; } = new();

    [Authored]
    public List<DemolitionDust> children { get; set; } = [];

    /// <summary>What plays now.</summary>
    public ParticleSystem? particle { get; set; }

    public Transform? hostTm { get; set; }

    public int amountFinal { get; private set; } = 5;

    public bool initialized { get; private set; }

    public bool HasChildren => children.Count > 0;

    /// <summary>Without a material there is no dust.</summary>
    public void Initialize()
    {
        initialized = dustMaterial is not null || dustMaterials.Length > 0;
        if (!initialized)
        {
            EngineLog.Warning($"{Name}: Dust material not defined.");
        }
    }

    public void Emit()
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

    /// <param name="settings">What the dust is like.</param>
    /// <param name="emitMatIndex">The part of the mesh that it comes from.</param>
    public void CreateDust(DemolitionDust settings, MeshFilter? emitter, int emitMatIndex, ParticleSystem ps)
    {
        ps.Stop();
        var (born, moves) = (settings.emission, settings.dynamic);
        Particles.SetMain(
            ps.Main, born.lifeMin, born.lifeMax, born.sizeMin * scaleRatio, born.sizeMax * scaleRatio, moves.gravityMin,
            moves.gravityMax, moves.speedMin, moves.speedMax, AnyTurn, settings.limitations.maxParticles, born.duration);
        Particles.SetEmission(ps.Emission, born.distanceRate, amountFinal);
        if (emitter?.SharedMesh is { } mesh)
        {
            Particles.SetShapeMesh(ps.Shape, mesh, emitMatIndex, emitter.Transform.LocalScale);
        }
        else
        {
            Particles.SetShapeObject(ps.Shape);
        }

        Particles.SetCollisionDust(ps.Collision, settings.collision);
        Particles.SetColorOverLife(ps.ColorOverLife, settings.opacity);
        Particles.SetRotationOverLifeTime(ps.RotationOverLife, moves);
        Particles.SetNoise(ps.Noise, settings.noise);
        Particles.SetRenderer(ps.Renderer, settings.rendering, PickMaterial(settings));
        (ps.Renderer.Alignment, ps.Renderer.Order) = (ParticleAlignment.Facing, ParticleOrder.OldestInFront);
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

    public void SetScaleRatio(float scale) => scaleRatio = scale;

    public void CopyFrom(DemolitionDust other)
    {
        (opacity, dustMaterial, dustMaterials) = (other.opacity, other.dustMaterial, other.dustMaterials);
        (emissionMaterial, scaleRatio) = (other.emissionMaterial, other.scaleRatio);
        emission.CopyFrom(other.emission);
        dynamic.CopyFrom(other.dynamic);
        noise.CopyFrom(other.noise);
        collision.CopyFrom(other.collision);
        limitations.CopyFrom(other.limitations);
        rendering.CopyFrom(other.rendering);
    }

    private static Material? PickMaterial(DemolitionDust settings) => settings.dustMaterials is { Length: > 0 } choice
        ? choice[RandomSource.Looks.Range(0, choice.Length)] : settings.dustMaterial;
}
