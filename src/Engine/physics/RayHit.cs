using System.Numerics;

namespace FleetEngine;

/// <summary>Where a ray met a collider. The normal points out of the surface, against the ray.</summary>
public readonly record struct RayHit(Vector3 Point, Vector3 Normal, float Distance, Collider Collider)
{
    /// <summary>The transform of the collider's own object.</summary>
    public Transform Transform => Collider.Transform;
}
