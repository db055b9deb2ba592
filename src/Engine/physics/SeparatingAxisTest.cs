using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Separating axis test: finds out whether two solids overlap, and the shortest way to separate them. Considers only
/// directions in which the bodies can move, so that ships confined to a plane are pushed sideways and not over each other.
/// </summary>
internal ref struct SeparatingAxisTest
{
    /// <summary>
    /// Minimum share of an axis that must lie in the directions of free movement. Other axes aren't used to separate
    /// the solids.
    /// </summary>
    private const float MinFreeFraction = 0.05f;

    private readonly ref readonly Solid a;
    private readonly ref readonly Solid b;
    private readonly Vector3 centerOffset;
    private readonly Vector3 freeDirections;

    public SeparatingAxisTest(in Solid a, in Solid b, Vector3 freeDirections)
    {
        this.a = ref a;
        this.b = ref b;
        this.freeDirections = freeDirections;
        centerOffset = b.Center - a.Center;
    }

    /// <summary>Direction from the first solid to the second; zero if the solids can't be separated.</summary>
    public Vector3 Normal { get; private set; }

    /// <summary>Penetration depth: distance to move the second solid along the normal.</summary>
    public float Depth { get; private set; } = float.MaxValue;

    public bool TryFindOverlap()
    {
        if (a.IsSphere || b.IsSphere)
        {
            return !(IsSeparatingAxis(GetNearestDirection()) || IsSeparatingAxis(Maths.Normalize(centerOffset * freeDirections)))
                && (a.IsSphere || !AreSeparatedByFaces(a)) && (b.IsSphere || !AreSeparatedByFaces(b));
        }

        return !(AreSeparatedByFaces(a) || AreSeparatedByFaces(b)
            || AreSeparatedByEdges(a.X) || AreSeparatedByEdges(a.Y) || AreSeparatedByEdges(a.Z));
    }

    private readonly Vector3 GetNearestDirection() =>
        a.IsSphere && b.IsSphere ? centerOffset == Vector3.Zero ? Maths.Right : Maths.Normalize(centerOffset)
        : a.IsSphere ? Maths.Normalize(b.ClosestPoint(a.Center) - a.Center)
        : Maths.Normalize(b.Center - a.ClosestPoint(b.Center));

    private bool AreSeparatedByFaces(in Solid solid) =>
        IsSeparatingAxis(solid.X) || IsSeparatingAxis(solid.Y) || IsSeparatingAxis(solid.Z);

    private bool AreSeparatedByEdges(Vector3 edge) =>
        IsSeparatingAxis(Maths.Normalize(Vector3.Cross(edge, b.X)))
        || IsSeparatingAxis(Maths.Normalize(Vector3.Cross(edge, b.Y)))
        || IsSeparatingAxis(Maths.Normalize(Vector3.Cross(edge, b.Z)));

    private bool IsSeparatingAxis(Vector3 axis)
    {
        if (axis == Vector3.Zero)
        {
            return false;
        }

        var distance = Vector3.Dot(centerOffset, axis);
        var depth = a.GetExtentAlong(axis) + b.GetExtentAlong(axis) - MathF.Abs(distance);
        if (depth < 0f)
        {
            return true;
        }

        var direction = (distance < 0f ? -axis : axis) * freeDirections;
        var freeFraction = direction.Length();
        if (freeFraction > MinFreeFraction && depth / freeFraction < Depth)
        {
            (Depth, Normal) = (depth / freeFraction, direction / freeFraction);
        }

        return false;
    }
}
