using FleetEngine;

namespace FleetClient;

/// <summary>
/// Base class of particle effects for destroyed objects. All particles are emitted at once. Call <see cref="Emit"/> when the
/// object is destroyed.
/// </summary>
public abstract class DemolitionEmitter : Component
{
    protected const int Burst = 30;

    /// <summary>Material of the broken surfaces.</summary>
    [Authored]
    public Material? emissionMaterial { get; set; }

    [Authored]
    public ParticleEmission emission { get; set; } = new();

    [Authored]
    public ParticleNoise noise { get; set; } = new();

    [Authored]
    public ParticleLimitations limitations { get; set; } = new();

    [Authored]
    public ParticleRendering rendering { get; set; } = new();

    public Transform? hostTm { get; set; }

    public float scaleRatio { get; private set; } = 1f;

    public int amountFinal { get; protected set; } = 5;

    public bool initialized { get; protected set; }

    public abstract bool HasChildren { get; }

    /// <summary>Checks the materials or shapes of the particles. If there are none, no particles are emitted.</summary>
    public abstract void Initialize();

    public abstract void Emit();

    public void SetScaleRatio(float scale) => scaleRatio = scale;

    /// <summary>Sets the source of the particles: a mesh, or a point if there is none.</summary>
    /// <param name="submeshIndex">Index of the emitting submesh.</param>
    protected void SetEmissionSource(ParticleSystem particleSystem, float distanceRate, MeshFilter? emitter, int submeshIndex)
    {
        Particles.SetEmission(particleSystem.Emission, distanceRate, amountFinal);
        if (emitter?.SharedMesh is { } mesh)
        {
            Particles.SetShapeMesh(particleSystem.Shape, mesh, submeshIndex, emitter.Transform.LocalScale);
        }
        else
        {
            Particles.SetShapeObject(particleSystem.Shape);
        }
    }

    protected void CopyFrom(DemolitionEmitter other)
    {
        (emissionMaterial, scaleRatio) = (other.emissionMaterial, other.scaleRatio);
        emission.CopyFrom(other.emission);
        noise.CopyFrom(other.noise);
        limitations.CopyFrom(other.limitations);
        rendering.CopyFrom(other.rendering);
    }
}
