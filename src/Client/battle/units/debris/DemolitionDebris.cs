/*
 * Throws pieces of mesh out of a destroyed object through a particle system. Emit is the entry
 * point: it runs Initialize if the shapes haven't been collected yet, then has CreateDebris
 * configure a particle system and play it. Initialize takes the meshes, material and scale from
 * debrisReference. CreateDebris reads these from its settings, which may be another instance, but
 * takes scaleRatio from the instance it is called on.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Debris particles of a destroyed object.</summary>
public sealed class DemolitionDebris : DemolitionEmitter
{
    private const float MaxStartRotation = 3.1f;

    /// <summary>Maximum number of different debris shapes.</summary>
    private const int MaxShapes = 4;

    /// <summary>Meshes with fewer vertices are ignored, as they have no volume.</summary>
    private const int MinVertices = 4;

    /// <summary>
    /// Filled by Initialize and not copied by CopyFrom, so a copy has to be initialized before it
    /// has shapes of its own.
    /// </summary>
    private readonly List<Mesh> debrisMeshList = [];

    [Authored]
    public bool onDemolition { get; set; }

    [Authored]
    public bool onActivation { get; set; }

    [Authored]
    public bool onImpact { get; set; }

    /// <summary>Object whose meshes, including those of its children, are used for the debris.</summary>
    [Authored]
    public SceneObject? debrisReference { get; set; }

    [Authored]
    public Material? debrisMaterial { get; set; }

    [Authored]
    public ParticleDynamicDebris dynamic { get; set; } = new();

    [Authored]
    public ParticleCollisionDebris collision { get; set; } = new();

    [Authored]
    public List<DemolitionDebris> children { get; set; } = [];

    public ParticleSystem? pSystem { get; set; }

    /// <summary>Scale of the first shape in the reference object.</summary>
    public Vector3 refScale { get; private set; } = Vector3.One;

    public override bool HasChildren => children.Count > 0;

    /// <summary>Collects the debris shapes. Logs a warning if there are none; then no debris is created.</summary>
    public override void Initialize()
    {
        // Inactive children count too, so the reference object may be hidden. The pattern also
        // rejects shapes without a mesh, which is why SharedMesh can be taken as not null below.
        MeshFilter[] shapes = debrisReference is null ? [] :
        [
            .. debrisReference.GetComponentsInChildren<MeshFilter>(includeInactive: true)
                .Where(static shape => shape.SharedMesh is { VertexCount: >= MinVertices }),
        ];
        initialized = shapes.Length > 0;
        if (!initialized)
        {
            EngineLog.Warning(debrisReference is null
                ? $"{Name}: Debris reference not defined." : $"{Name}: Debris reference mesh is not defined.");
            return;
        }

        // Cleared first, so that initializing again after CopyFrom doesn't mix old shapes with new
        // ones.
        debrisMeshList.Clear();
        debrisMeshList.AddRange(shapes.Select(static shape => shape.SharedMesh!));
        // The first shape whose renderer has a material decides for all pieces. If there is none,
        // the material of this object's own renderer is used, which may be null.
        debrisMaterial = shapes.Select(static shape => shape.GetComponent<Renderer>()?.SharedMaterial)
            .FirstOrDefault(static material => material is not null) ?? GetComponent<Renderer>()?.SharedMaterial;
        refScale = shapes[0].Transform.LossyScale;
        collision.SetMaterialProps(this);
    }

    public override void Emit()
    {
        // Done once if it succeeds. After a failure the flag stays false, so the next call
        // searches, and warns, again.
        if (!initialized)
        {
            Initialize();
        }

        if (initialized)
        {
            amountFinal = Burst;
            CreateDebris(
                this, GetComponent<MeshFilter>(),
                Particles.GetEmissionMatIndex(GetComponent<Renderer>(), emissionMaterial),
                Particles.CreateParticleSystemDebris(this));
        }
    }

    /// <param name="settings">Settings of the debris.</param>
    /// <param name="emitter">Mesh from which the debris is emitted. Null for a point.</param>
    /// <param name="submeshIndex">Index of the emitting submesh.</param>
    public void CreateDebris(DemolitionDebris settings, MeshFilter? emitter, int submeshIndex, ParticleSystem particleSystem)
    {
        // Stopped while the settings change. Play at the end starts it with all of them in place.
        particleSystem.Stop();
        var (emission, motion) = (settings.emission, settings.dynamic);
        // Sizes and speeds grow with scaleRatio, lifetimes and gravity don't. At a ratio of 2, a
        // sizeMax of 0.5 becomes 1, while a lifeMax of 3 stays 3.
        Particles.SetMain(
            particleSystem.Main, emission.lifeMin, emission.lifeMax, emission.sizeMin * scaleRatio, emission.sizeMax * scaleRatio,
            motion.gravityMin,
            motion.gravityMax, motion.speedMin * scaleRatio, motion.speedMax * scaleRatio, MaxStartRotation,
            settings.limitations.maxParticles, emission.duration);
        SetEmissionSource(particleSystem, emission.distanceRate, emitter, submeshIndex);
        Particles.SetVelocity(particleSystem.InheritedVelocity, motion);
        // A shared mesh doesn't contain the scale of its object, so the scale of the first shape
        // is passed on here, for all pieces alike.
        Particles.SetSizeOverLifeTime(particleSystem.SizeOverLife, settings.refScale);
        Particles.SetRotationBySpeed(particleSystem.RotationBySpeed, motion.rotationSpeed);
        Particles.SetNoise(particleSystem.Noise, settings.noise);
        Particles.SetCollisionDebris(particleSystem.Collision, settings.collision);
        Particles.SetRenderer(particleSystem.Renderer, settings.rendering, settings.debrisMaterial);
        (particleSystem.Renderer.Alignment, particleSystem.Renderer.Meshes) =
            (ParticleAlignment.World, settings.PickDebrisMeshes());
        particleSystem.Play();
    }

    /// <summary>
    /// Materials and the reference object are shared with the other instance, while dynamic and
    /// collision are filled through their own CopyFrom. The children aren't copied here.
    /// </summary>
    public void CopyFrom(DemolitionDebris other)
    {
        base.CopyFrom(other);
        (onDemolition, onActivation, onImpact) = (other.onDemolition, other.onActivation, other.onImpact);
        (debrisReference, debrisMaterial) = (other.debrisReference, other.debrisMaterial);
        // Forces the next Emit to collect the shapes from the new reference, as the meshes and
        // refScale aren't copied.
        initialized = false;
        dynamic.CopyFrom(other.dynamic);
        collision.CopyFrom(other.collision);
    }

    /// <summary>
    /// Up to four shapes are all used. From a longer list four are drawn independently, so the same
    /// shape can occur twice. Both branches build a new list, so clearing debrisMeshList later
    /// doesn't affect the one given to the renderer.
    /// </summary>
    private List<Mesh> PickDebrisMeshes() => debrisMeshList.Count <= MaxShapes ? [.. debrisMeshList] :
    [
        .. Enumerable.Range(0, MaxShapes).Select(
            _ => debrisMeshList[RandomSource.Effects.Range(0, debrisMeshList.Count)]),
    ];
}
