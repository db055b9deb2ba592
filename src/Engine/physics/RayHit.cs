using System.Numerics;

namespace FleetEngine;

/// <summary>Result of a ray cast. The normal points towards the ray's origin.</summary>
public readonly record struct RayHit(Vector3 Point, Vector3 Normal, float Distance, Collider Collider)
{
    /// <summary>Transform of the collider's object.</summary>
    public Transform Transform => Collider.Transform;
}
