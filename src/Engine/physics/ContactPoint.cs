using System.Numerics;

namespace FleetEngine;

/// <summary>Contact point of two colliders. The normal points from the other collider to this object's own.</summary>
public readonly record struct ContactPoint(Collider Own, Collider Other, Vector3 Point, Vector3 Normal);
