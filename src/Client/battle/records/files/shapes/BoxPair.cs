using System.Numerics;

namespace FleetClient;

/// <summary>
/// Intersection test of two boxes with the separating axis theorem: 15 axes, which are the edge directions of each box and
/// their cross products. Calculated in the first box's coordinates.
/// </summary>
internal readonly struct BoxPair
{
    private readonly Vector3 way;
    private readonly Vector3 firstHalf;
    private readonly Vector3 secondHalf;
    private readonly Vector3 x;
    private readonly Vector3 y;
    private readonly Vector3 z;

    public BoxPair(BoxShape first, BoxShape second)
    {
        way = first.ToOwnDirections(second.pos - first.pos);
        (firstHalf, secondHalf) = (first.halfExtents, second.halfExtents);
        (x, y, z) = second.SeenFrom(first);
    }

    public bool Intersects =>
        !IsApartAlong(Vector3.UnitX) && !IsApartAlong(Vector3.UnitY) && !IsApartAlong(Vector3.UnitZ)
        && !IsApartAlong(x) && !IsApartAlong(y) && !IsApartAlong(z)
        && !IsApartAcross(x) && !IsApartAcross(y) && !IsApartAcross(z);

    private bool IsApartAcross(Vector3 edge) =>
        IsApartAlong(new Vector3(0, -edge.Z, edge.Y))
        || IsApartAlong(new Vector3(edge.Z, 0, -edge.X))
        || IsApartAlong(new Vector3(-edge.Y, edge.X, 0));

    private bool IsApartAlong(Vector3 direction)
    {
        var seen = new Vector3(Vector3.Dot(x, direction), Vector3.Dot(y, direction), Vector3.Dot(z, direction));
        return MathF.Abs(Vector3.Dot(way, direction))
            > Vector3.Dot(firstHalf, Vector3.Abs(direction)) + Vector3.Dot(secondHalf, Vector3.Abs(seen));
    }
}
