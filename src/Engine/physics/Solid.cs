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
    public Vector3 Half;

    /// <summary>Radius of a sphere. 0 for a box.</summary>
    public float Radius;

    public readonly bool IsBall => Radius > 0f;

    public readonly Bounds Bounds => new(Center,
        Vector3.Abs(X) * Half.X + Vector3.Abs(Y) * Half.Y + Vector3.Abs(Z) * Half.Z + new Vector3(Radius));

    /// <summary>Extent of the shape from its centre along a unit vector.</summary>
    public readonly float Reach(Vector3 way) =>
        Vector3.Dot(Vector3.Abs(ToAxes(way)), Half) + Radius;

    /// <summary>Converts a world direction to the box's axes.</summary>
    public readonly Vector3 ToAxes(Vector3 way) =>
        new(Vector3.Dot(way, X), Vector3.Dot(way, Y), Vector3.Dot(way, Z));

    public readonly Vector3 FromAxes(Vector3 way) => X * way.X + Y * way.Y + Z * way.Z;

    /// <summary>Closest point of the shape to the given point. A point inside is returned as it is.</summary>
    public readonly Vector3 ClosestPoint(Vector3 point)
    {
        var way = point - Center;
        if (IsBall)
        {
            var distance = way.Length();
            return distance <= Radius ? point : Center + way * (Radius / distance);
        }

        return Center + FromAxes(Vector3.Clamp(ToAxes(way), -Half, Half));
    }

    /// <summary>Distance at which a ray enters the shape. A ray that starts inside doesn't hit it.</summary>
    public readonly bool Meets(Vector3 origin, Vector3 direction, float length, out float distance) =>
        IsBall
            ? MeetsBall(origin - Center, direction, length, out distance)
            : MeetsBox(ToAxes(origin - Center), ToAxes(direction), length, out distance);

    /// <summary>Outward normal at a point on the surface.</summary>
    public readonly Vector3 NormalAt(Vector3 point)
    {
        var way = point - Center;
        if (IsBall)
        {
            return Maths.Normalize(way);
        }

        var place = ToAxes(way);
        var outside = Vector3.Abs(place) - Half;
        return outside.X >= outside.Y && outside.X >= outside.Z ? X * MathF.CopySign(1f, place.X)
            : outside.Y >= outside.Z ? Y * MathF.CopySign(1f, place.Y)
            : Z * MathF.CopySign(1f, place.Z);
    }

    private readonly bool MeetsBall(Vector3 origin, Vector3 direction, float length, out float distance)
    {
        var towards = -Vector3.Dot(origin, direction);
        var apart = origin.LengthSquared() - Radius * Radius;
        var depth = towards * towards - apart;
        distance = towards - MathF.Sqrt(MathF.Max(depth, 0f));
        return apart >= 0f && towards > 0f && depth >= 0f && distance <= length;
    }

    private readonly bool MeetsBox(Vector3 origin, Vector3 direction, float length, out float distance)
    {
        var inverse = BoxTree.Inverse(direction);
        var a = (-Half - origin) * inverse;
        var b = (Half - origin) * inverse;
        var first = Vector3.Min(a, b);
        var last = Vector3.Max(a, b);
        distance = MathF.Max(MathF.Max(first.X, first.Y), first.Z);
        return distance >= 0f && distance <= MathF.Min(MathF.Min(last.X, last.Y), MathF.Min(last.Z, length));
    }
}
