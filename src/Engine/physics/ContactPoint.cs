using System.Numerics;

namespace FleetEngine;

/// <summary>A point where two colliders touch. The normal points from the other collider to one's own.</summary>
public readonly record struct ContactPoint(Collider Own, Collider Other, Vector3 Point, Vector3 Normal);
