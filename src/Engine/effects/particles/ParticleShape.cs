using System.Numerics;

namespace FleetEngine;

public enum ParticleShapeKind
{
    /// <summary>Forward from a disc, spreading by <see cref="ParticleShape.Angle"/>.</summary>
    Cone,

    /// <summary>Outwards in all directions.</summary>
    Sphere,

    /// <summary>Outwards, on the forward side only.</summary>
    Hemisphere,

    /// <summary>Outwards in the plane of the x and z axes.</summary>
    Circle,

    /// <summary>From the triangles of a mesh, along their normals.</summary>
    Mesh,
}

/// <summary>Where particles are born around the emitter, and which way they fly.</summary>
public sealed class ParticleShape
{
    /// <summary>When off, all are born in one point and fly forward.</summary>
    public bool Enabled { get; set; } = true;

    public ParticleShapeKind Kind { get; set; }

    public float Radius { get; set; } = 1f;

    /// <summary>1 to fill the shape, 0 for its surface only.</summary>
    public float Thickness { get; set; } = 1f;

    /// <summary>Degrees from a cone's axis to its side.</summary>
    public float Angle { get; set; } = 25f;

    /// <summary>Along the emitter's axes.</summary>
    public Vector3 Scale { get; set; } = Vector3.One;

    public Mesh? Mesh { get; set; }

    /// <summary>Only triangles with the material of this number; all when there are none, or for -1.</summary>
    public int MaterialIndex { get; set; } = -1;

    /// <summary>How far in front of the triangles particles are born.</summary>
    public float NormalOffset { get; set; }
}
