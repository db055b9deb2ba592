using System.Numerics;

namespace XPlay;

/// <summary>Sphere or box collider of a model.</summary>
public sealed class CollisionData
{
    /// <summary>Offset from the model's centre.</summary>
    public Vector3 offset;

    public bool isSphere;

    /// <summary>Edge lengths of a box. For a sphere, x is the radius.</summary>
    public Vector3 size;

    /// <summary>Rotation relative to the model, in degrees.</summary>
    public Vector3 rotEuler;
}
