using System.Numerics;

namespace FleetEngine;

/// <summary>Contact point of two solids, with its penetration depth.</summary>
internal readonly record struct Overlap(Vector3 Point, float Depth);

/// <summary>Finds the contact points of two overlapping solids.</summary>
internal static class ContactFinder
{
    /// <summary>
    /// Maximum number of contact points: clipping a face of four corners at four edges leaves at most eight.
    /// </summary>
    public const int MostOverlaps = 8;

    /// <param name="normal">
    /// Direction from the first solid to the second, found by <see cref="AxisSearch"/> along with the depth.
    /// </param>
    public static int Find(in Solid a, in Solid b, Vector3 normal, float depth, Span<Overlap> overlaps)
    {
        if (a.IsBall || b.IsBall)
        {
            overlaps[0] = new Overlap(
                b.IsBall
                    ? b.Center - normal * (b.Radius - depth / 2f)
                    : a.Center + normal * (a.Radius - depth / 2f),
                depth);
            return 1;
        }

        var count = Steepness(a, normal) >= Steepness(b, normal)
            ? Clip(a, b, normal, depth, overlaps)
            : Clip(b, a, -normal, depth, overlaps);
        if (count == 0)
        {
            // Edge against edge: use the midpoint between the closest corners.
            overlaps[0] = new Overlap((Corner(a, normal) + Corner(b, -normal)) / 2f, depth);
            count = 1;
        }

        return count;
    }

    /// <summary>How directly a face of the box points along the normal; 1 if exactly.</summary>
    private static float Steepness(in Solid box, Vector3 normal)
    {
        var along = Vector3.Abs(box.ToAxes(normal));
        return MathF.Max(along.X, MathF.Max(along.Y, along.Z));
    }

    private static Vector3 Corner(in Solid box, Vector3 way) =>
        box.Center + box.FromAxes(box.Half * SignsOf(box.ToAxes(way)));

    private static Vector3 SignsOf(Vector3 value) =>
        new(MathF.CopySign(1f, value.X), MathF.CopySign(1f, value.Y), MathF.CopySign(1f, value.Z));

    private static int LongestAxis(Vector3 value)
    {
        var size = Vector3.Abs(value);
        return size.X >= size.Y && size.X >= size.Z ? 0 : size.Y >= size.Z ? 1 : 2;
    }

    /// <summary>
    /// Clips the opposing face of the other box to this box's face, and keeps the corners that lie inside this box.
    /// </summary>
    private static int Clip(in Solid box, in Solid other, Vector3 normal, float depth, Span<Overlap> overlaps)
    {
        var facing = box.ToAxes(normal);
        var up = LongestAxis(facing);
        var side = MathF.Sign(facing[up]);

        Span<Vector3> corners = stackalloc Vector3[MostOverlaps];
        Span<Vector3> cut = stackalloc Vector3[MostOverlaps];
        var count = FaceTowards(other, -normal, corners);
        for (var i = 0; i < count; i++)
        {
            corners[i] = box.ToAxes(corners[i] - box.Center);
        }

        for (var turn = 1; turn <= 2; turn++)
        {
            var axis = (up + turn) % 3;
            count = CutOff(corners[..count], axis, 1f, box.Half[axis], cut);
            count = CutOff(cut[..count], axis, -1f, box.Half[axis], corners);
        }

        var kept = 0;
        foreach (var corner in corners[..count])
        {
            var within = box.Half[up] - corner[up] * side;
            if (within >= 0f)
            {
                overlaps[kept++] = new Overlap(box.Center + box.FromAxes(corner), MathF.Min(within, depth));
            }
        }

        return kept;
    }

    private static int FaceTowards(in Solid box, Vector3 way, Span<Vector3> corners)
    {
        var facing = box.ToAxes(way);
        var up = LongestAxis(facing);
        int one = (up + 1) % 3, two = (up + 2) % 3;
        for (var i = 0; i < 4; i++)
        {
            var place = box.Half;
            place[up] = MathF.CopySign(place[up], facing[up]);
            place[one] *= i is 0 or 3 ? 1f : -1f;
            place[two] *= i < 2 ? 1f : -1f;
            corners[i] = box.Center + box.FromAxes(place);
        }

        return 4;
    }

    /// <summary>Clips a polygon at a plane perpendicular to an axis.</summary>
    private static int CutOff(ReadOnlySpan<Vector3> corners, int axis, float side, float limit, Span<Vector3> kept)
    {
        var count = 0;
        for (var i = 0; i < corners.Length; i++)
        {
            Vector3 from = corners[i], to = corners[(i + 1) % corners.Length];
            float fromOut = from[axis] * side - limit, toOut = to[axis] * side - limit;
            if (fromOut <= 0f)
            {
                Keep(from, kept);
            }

            if (fromOut < 0f && toOut > 0f || fromOut > 0f && toOut < 0f)
            {
                Keep(Vector3.Lerp(from, to, fromOut / (fromOut - toOut)), kept);
            }
        }

        return count;

        void Keep(Vector3 corner, Span<Vector3> into)
        {
            if (count < into.Length)
            {
                into[count++] = corner;
            }
        }
    }
}
