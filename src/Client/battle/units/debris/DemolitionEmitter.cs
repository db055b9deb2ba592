using FleetEngine;

namespace FleetClient;

/// <summary>What flies off something broken, all at once. Whoever breaks it has it fly.</summary>
public abstract class DemolitionEmitter : Component
{
    protected const int Burst = 30;

    /// <summary>The material where the mesh is torn.</summary>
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

    /// <summary>Looks for what the particles are made of. Without it nothing flies.</summary>
    public abstract void Initialize();

    public abstract void Emit();

    public void SetScaleRatio(float scale) => scaleRatio = scale;

    /// <summary>From a mesh or, without one, from a point.</summary>
    /// <param name="emitMatIndex">The part of the mesh that they come from.</param>
    protected void SetSource(ParticleSystem ps, float distanceRate, MeshFilter? emitter, int emitMatIndex)
    {
        Particles.SetEmission(ps.Emission, distanceRate, amountFinal);
        if (emitter?.SharedMesh is { } mesh)
        {
            Particles.SetShapeMesh(ps.Shape, mesh, emitMatIndex, emitter.Transform.LocalScale);
        }
        else
        {
            Particles.SetShapeObject(ps.Shape);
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
