using System.Numerics;

namespace FleetEngine;

public enum ParticleShapeKind
{
    /// <summary>Particles fly forwards from a disc, spreading by <see cref="ParticleShape.Angle"/>.</summary>
    Cone,

    /// <summary>Particles fly outwards in all directions.</summary>
    Sphere,

    /// <summary>Particles fly outwards in all directions of the forward half.</summary>
    Hemisphere,

    /// <summary>Particles fly outwards in the xz plane.</summary>
    Circle,

    /// <summary>Particles start on the triangles of a mesh and fly along their normals.</summary>
    Mesh,
}

/// <summary>Initial positions and directions of particles, relative to the emitter.</summary>
public sealed class ParticleShape
{
    /// <summary>
    /// True to use the shape. If false, all particles start at the emitter's position and fly forwards.
    /// </summary>
    public bool Enabled { get; set; } = true;

    public ParticleShapeKind Kind { get; set; }

    public float Radius { get; set; } = 1f;

    /// <summary>Part of the shape in which particles start: 1 uses the whole volume, 0 only the surface.</summary>
    public float Thickness { get; set; } = 1f;

    /// <summary>Angle in degrees between the axis and the side of a cone.</summary>
    public float Angle { get; set; } = 25f;

    /// <summary>Scale of the positions along the emitter's axes.</summary>
    public Vector3 Scale { get; set; } = Vector3.One;

    public Mesh? Mesh { get; set; }

    /// <summary>Index of the mesh part to use. The whole mesh is used for -1 or if there is no such part.</summary>
    public int MaterialIndex { get; set; } = -1;

    /// <summary>Distance of the initial positions from the triangles.</summary>
    public float NormalOffset { get; set; }
}
