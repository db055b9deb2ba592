using System.Numerics;

namespace FleetEngine;

/// <summary>
/// A box or a ball, in world space. One type serves both: a ball is a box of no size with a radius around it, so the
/// searches for contacts need no pairings of shapes.
/// </summary>
internal struct Solid
{
    public Vector3 Center;

    /// <summary>The box's axes, each of length 1.</summary>
    public Vector3 X, Y, Z;

    /// <summary>Half of the box's size along its axes.</summary>
    public Vector3 Half;

    /// <summary>0 for a box.</summary>
    public float Radius;

    public readonly bool IsBall => Radius > 0f;

    public readonly Bounds Bounds => new(Center,
        Vector3.Abs(X) * Half.X + Vector3.Abs(Y) * Half.Y + Vector3.Abs(Z) * Half.Z + new Vector3(Radius));

    /// <summary>How far the shape reaches from its centre along a direction of length 1.</summary>
    public readonly float Reach(Vector3 way) =>
        Vector3.Dot(Vector3.Abs(ToAxes(way)), Half) + Radius;

    /// <summary>A world direction in the box's own axes.</summary>
    public readonly Vector3 ToAxes(Vector3 way) =>
        new(Vector3.Dot(way, X), Vector3.Dot(way, Y), Vector3.Dot(way, Z));

    public readonly Vector3 FromAxes(Vector3 way) => X * way.X + Y * way.Y + Z * way.Z;

    /// <summary>The point of the shape that is nearest to the given one; a point inside is its own nearest.</summary>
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

    /// <summary>Where a ray enters the shape. A ray that starts inside does not meet it.</summary>
    public readonly bool Meets(Vector3 origin, Vector3 direction, float length, out float distance) =>
        IsBall
            ? MeetsBall(origin - Center, direction, length, out distance)
            : MeetsBox(ToAxes(origin - Center), ToAxes(direction), length, out distance);

    /// <summary>The direction out of the shape at a point of its surface.</summary>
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
