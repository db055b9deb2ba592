/*
 * Creates the dust of a destroyed object through a particle system. Emit checks the materials,
 * recycles the previous system and has CreateDust configure and play the next one. CreateDust
 * reads its values from the settings, which may be another instance, but takes scaleRatio from the
 * instance it is called on. DemolitionEffect calls Emit at the explosion, if dust is enabled, and
 * Disappear when the fragments are returned.
 */
using FleetEngine;

namespace FleetClient;

/// <summary>Dust cloud around a destroyed object, emitted from its mesh.</summary>
public sealed class DemolitionDust : DemolitionEmitter
{
    private const float MaxStartRotation = 6f;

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
        // Either source of a material is enough. Emit repeats this check each time, so materials
        // set or removed between two explosions are noticed.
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
            // Has to run before the next system is created, since it recycles whatever the
            // particle property refers to at that moment.
            Disappear();
            amountFinal = Burst;
            CreateDust(
                this, meshFilter, Particles.GetEmissionMatIndex(meshRenderer, emissionMaterial),
                Particles.CreateParticleSystemDust(this));
        }
    }

    /// <param name="settings">Settings of the dust.</param>
    /// <param name="submeshIndex">Index of the emitting submesh.</param>
    public void CreateDust(DemolitionDust settings, MeshFilter? emitter, int submeshIndex, ParticleSystem particleSystem)
    {
        particleSystem.Stop();
        var (emission, motion) = (settings.emission, settings.dynamic);
        // Only the sizes follow scaleRatio, the speeds are passed on as they are. At a ratio of 3,
        // a sizeMax of 2 becomes 6, while a speedMax of 2 stays 2.
        Particles.SetMain(
            particleSystem.Main, emission.lifeMin, emission.lifeMax, emission.sizeMin * scaleRatio, emission.sizeMax * scaleRatio,
            motion.gravityMin,
            motion.gravityMax, motion.speedMin, motion.speedMax, MaxStartRotation, settings.limitations.maxParticles,
            emission.duration);
        SetEmissionSource(particleSystem, emission.distanceRate, emitter, submeshIndex);
        Particles.SetCollisionDust(particleSystem.Collision, settings.collision);
        Particles.SetColorOverLife(particleSystem.ColorOverLife, settings.opacity);
        Particles.SetRotationOverLifeTime(particleSystem.RotationOverLife, motion);
        Particles.SetNoise(particleSystem.Noise, settings.noise);
        // The material is picked anew for each cloud, so with several in the list, repeated
        // explosions can look different.
        Particles.SetRenderer(particleSystem.Renderer, settings.rendering, PickMaterial(settings));
        (particleSystem.Renderer.Alignment, particleSystem.Renderer.Order) =
            (ParticleAlignment.Facing, ParticleSortMode.OldestInFront);
        particleSystem.Play();
    }

    public void Disappear()
    {
        // Only a system that still exists goes back to the pool. The reference is dropped in
        // either case, so a second call doesn't recycle it again.
        if (EngineObject.Exists(particle))
        {
            DemolitionPool.Instance.RecycleParticle(particle);
        }

        particle = null;
    }

    /// <summary>
    /// The array of materials is shared with the other instance, not cloned. The mesh filter and
    /// renderer aren't copied here, so this instance keeps its own source for the emission.
    /// </summary>
    public void CopyFrom(DemolitionDust other)
    {
        base.CopyFrom(other);
        (opacity, dustMaterial, dustMaterials) = (other.opacity, other.dustMaterial, other.dustMaterials);
        dynamic.CopyFrom(other.dynamic);
        collision.CopyFrom(other.collision);
    }

    /// <summary>
    /// A list with entries wins even if dustMaterial is set; an empty one falls back to it.
    /// </summary>
    private static Material? PickMaterial(DemolitionDust settings) => settings.dustMaterials is { Length: > 0 } materials
        ? materials[RandomSource.Effects.Range(0, materials.Length)] : settings.dustMaterial;
}
