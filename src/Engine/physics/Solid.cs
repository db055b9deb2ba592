using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Oriented box or sphere in world space. A sphere is stored as a box of size 0 with a radius, so contact tests need no
/// case for each pair of shapes.
/// </summary>
internal struct Solid
{
    public Vector3 Center;

    /// <summary>Unit vectors of the box's axes.</summary>
    public Vector3 X, Y, Z;

    /// <summary>Half size of the box along its axes.</summary>
    public Vector3 HalfSize;

    /// <summary>Radius of a sphere. 0 for a box.</summary>
    public float Radius;

    public readonly bool IsSphere => Radius > 0f;

    public readonly Bounds Bounds => new(Center,
        Vector3.Abs(X) * HalfSize.X + Vector3.Abs(Y) * HalfSize.Y + Vector3.Abs(Z) * HalfSize.Z + new Vector3(Radius));

    /// <summary>Extent of the shape from its centre along a unit vector.</summary>
    public readonly float GetExtentAlong(Vector3 direction) =>
        Vector3.Dot(Vector3.Abs(ToLocal(direction)), HalfSize) + Radius;

    /// <summary>Converts a world direction to the box's axes.</summary>
    public readonly Vector3 ToLocal(Vector3 direction) =>
        new(Vector3.Dot(direction, X), Vector3.Dot(direction, Y), Vector3.Dot(direction, Z));

    public readonly Vector3 ToWorld(Vector3 direction) => X * direction.X + Y * direction.Y + Z * direction.Z;

    /// <summary>Closest point of the shape to the given point. A point inside is returned as it is.</summary>
    public readonly Vector3 ClosestPoint(Vector3 point)
    {
        var offset = point - Center;
        if (IsSphere)
        {
            var distance = offset.Length();
            return distance <= Radius ? point : Center + offset * (Radius / distance);
        }

        return Center + ToWorld(Vector3.Clamp(ToLocal(offset), -HalfSize, HalfSize));
    }

    /// <summary>Distance at which a ray enters the shape. A ray that starts inside doesn't hit it.</summary>
    public readonly bool Intersects(Vector3 origin, Vector3 direction, float length, out float distance) =>
        IsSphere
            ? IntersectsSphere(origin - Center, direction, length, out distance)
            : IntersectsBox(ToLocal(origin - Center), ToLocal(direction), length, out distance);

    /// <summary>Outward normal at a point on the surface.</summary>
    public readonly Vector3 GetNormalAt(Vector3 point)
    {
        var offset = point - Center;
        if (IsSphere)
        {
            return Maths.Normalize(offset);
        }

        var localPoint = ToLocal(offset);
        var faceDistances = Vector3.Abs(localPoint) - HalfSize;
        return faceDistances.X >= faceDistances.Y && faceDistances.X >= faceDistances.Z ? X * MathF.CopySign(1f, localPoint.X)
            : faceDistances.Y >= faceDistances.Z ? Y * MathF.CopySign(1f, localPoint.Y)
            : Z * MathF.CopySign(1f, localPoint.Z);
    }

    private readonly bool IntersectsSphere(Vector3 origin, Vector3 direction, float length, out float distance)
    {
        var closestApproach = -Vector3.Dot(origin, direction);
        var distanceTerm = origin.LengthSquared() - Radius * Radius;
        var discriminant = closestApproach * closestApproach - distanceTerm;
        distance = closestApproach - MathF.Sqrt(MathF.Max(discriminant, 0f));
        return distanceTerm >= 0f && closestApproach > 0f && discriminant >= 0f && distance <= length;
    }

    private readonly bool IntersectsBox(Vector3 origin, Vector3 direction, float length, out float distance)
    {
        var inverseDirection = AabbTree.GetInverse(direction);
        var a = (-HalfSize - origin) * inverseDirection;
        var b = (HalfSize - origin) * inverseDirection;
        var first = Vector3.Min(a, b);
        var last = Vector3.Max(a, b);
        distance = MathF.Max(MathF.Max(first.X, first.Y), first.Z);
        return distance >= 0f && distance <= MathF.Min(MathF.Min(last.X, last.Y), MathF.Min(last.Z, length));
    }
}
