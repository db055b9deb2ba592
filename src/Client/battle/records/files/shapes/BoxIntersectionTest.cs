using System.Numerics;

namespace FleetClient;

/// <summary>
/// Intersection test of two boxes with the separating axis theorem: 15 axes, which are the edge directions of each box and
/// their cross products. Calculated in the first box's coordinates.
/// </summary>
internal readonly struct BoxIntersectionTest
{
    private readonly Vector3 offset;
    private readonly Vector3 firstHalfExtents;
    private readonly Vector3 secondHalfExtents;
    private readonly Vector3 x;
    private readonly Vector3 y;
    private readonly Vector3 z;

    public BoxIntersectionTest(BoxShape first, BoxShape second)
    {
        offset = first.ToLocal(second.pos - first.pos);
        (firstHalfExtents, secondHalfExtents) = (first.halfExtents, second.halfExtents);
        (x, y, z) = second.AxesIn(first);
    }

    public bool Intersects =>
        !IsSeparatedAlong(Vector3.UnitX) && !IsSeparatedAlong(Vector3.UnitY) && !IsSeparatedAlong(Vector3.UnitZ)
        && !IsSeparatedAlong(x) && !IsSeparatedAlong(y) && !IsSeparatedAlong(z)
        && !IsSeparatedByEdge(x) && !IsSeparatedByEdge(y) && !IsSeparatedByEdge(z);

    private bool IsSeparatedByEdge(Vector3 edge) =>
        IsSeparatedAlong(new Vector3(0, -edge.Z, edge.Y))
        || IsSeparatedAlong(new Vector3(edge.Z, 0, -edge.X))
        || IsSeparatedAlong(new Vector3(-edge.Y, edge.X, 0));

    private bool IsSeparatedAlong(Vector3 direction)
    {
        var projected = new Vector3(Vector3.Dot(x, direction), Vector3.Dot(y, direction), Vector3.Dot(z, direction));
        return MathF.Abs(Vector3.Dot(offset, direction))
            > Vector3.Dot(firstHalfExtents, Vector3.Abs(direction)) + Vector3.Dot(secondHalfExtents, Vector3.Abs(projected));
    }
}
