using System.Numerics;

namespace FleetEngine;

/// <summary>Contact point of two solids, with its penetration depth.</summary>
internal readonly record struct PenetrationPoint(Vector3 Point, float Depth);

/// <summary>Finds the contact points of two overlapping solids.</summary>
internal static class ContactFinder
{
    /// <summary>
    /// Maximum number of contact points: clipping a face of four corners at four edges leaves at most eight.
    /// </summary>
    public const int MaxContactPoints = 8;

    /// <param name="normal">
    /// Direction from the first solid to the second, found by <see cref="SeparatingAxisTest"/> along with the depth.
    /// </param>
    public static int FindContactPoints(in Solid a, in Solid b, Vector3 normal, float depth, Span<PenetrationPoint> points)
    {
        if (a.IsSphere || b.IsSphere)
        {
            points[0] = new PenetrationPoint(
                b.IsSphere
                    ? b.Center - normal * (b.Radius - depth / 2f)
                    : a.Center + normal * (a.Radius - depth / 2f),
                depth);
            return 1;
        }

        var count = GetAlignment(a, normal) >= GetAlignment(b, normal)
            ? ClipFace(a, b, normal, depth, points)
            : ClipFace(b, a, -normal, depth, points);
        if (count == 0)
        {
            // Edge against edge: use the midpoint between the closest corners.
            points[0] = new PenetrationPoint((GetCorner(a, normal) + GetCorner(b, -normal)) / 2f, depth);
            count = 1;
        }

        return count;
    }

    /// <summary>How directly a face of the box points along the normal; 1 if exactly.</summary>
    private static float GetAlignment(in Solid box, Vector3 normal)
    {
        var localNormal = Vector3.Abs(box.ToLocal(normal));
        return MathF.Max(localNormal.X, MathF.Max(localNormal.Y, localNormal.Z));
    }

    private static Vector3 GetCorner(in Solid box, Vector3 direction) =>
        box.Center + box.ToWorld(box.HalfSize * GetSigns(box.ToLocal(direction)));

    private static Vector3 GetSigns(Vector3 value) =>
        new(MathF.CopySign(1f, value.X), MathF.CopySign(1f, value.Y), MathF.CopySign(1f, value.Z));

    private static int FindLongestAxis(Vector3 value)
    {
        var size = Vector3.Abs(value);
        return size.X >= size.Y && size.X >= size.Z ? 0 : size.Y >= size.Z ? 1 : 2;
    }

    /// <summary>
    /// Clips the opposing face of the other box to this box's face, and keeps the corners that lie inside this box.
    /// </summary>
    private static int ClipFace(in Solid box, in Solid other, Vector3 normal, float depth, Span<PenetrationPoint> points)
    {
        var localNormal = box.ToLocal(normal);
        var faceAxis = FindLongestAxis(localNormal);
        var faceSign = MathF.Sign(localNormal[faceAxis]);

        Span<Vector3> corners = stackalloc Vector3[MaxContactPoints];
        Span<Vector3> clipped = stackalloc Vector3[MaxContactPoints];
        var count = FindFace(other, -normal, corners);
        for (var i = 0; i < count; i++)
        {
            corners[i] = box.ToLocal(corners[i] - box.Center);
        }

        for (var axisOffset = 1; axisOffset <= 2; axisOffset++)
        {
            var axis = (faceAxis + axisOffset) % 3;
            count = ClipPolygon(corners[..count], axis, 1f, box.HalfSize[axis], clipped);
            count = ClipPolygon(clipped[..count], axis, -1f, box.HalfSize[axis], corners);
        }

        var keptCount = 0;
        foreach (var corner in corners[..count])
        {
            var penetration = box.HalfSize[faceAxis] - corner[faceAxis] * faceSign;
            if (penetration >= 0f)
            {
                points[keptCount++] = new PenetrationPoint(box.Center + box.ToWorld(corner), MathF.Min(penetration, depth));
            }
        }

        return keptCount;
    }

    private static int FindFace(in Solid box, Vector3 direction, Span<Vector3> corners)
    {
        var localDirection = box.ToLocal(direction);
        var faceAxis = FindLongestAxis(localDirection);
        int firstAxis = (faceAxis + 1) % 3, secondAxis = (faceAxis + 2) % 3;
        for (var i = 0; i < 4; i++)
        {
            var position = box.HalfSize;
            position[faceAxis] = MathF.CopySign(position[faceAxis], localDirection[faceAxis]);
            position[firstAxis] *= i is 0 or 3 ? 1f : -1f;
            position[secondAxis] *= i < 2 ? 1f : -1f;
            corners[i] = box.Center + box.ToWorld(position);
        }

        return 4;
    }

    /// <summary>Clips a polygon at a plane perpendicular to an axis.</summary>
    private static int ClipPolygon(ReadOnlySpan<Vector3> corners, int axis, float sign, float maxDistance, Span<Vector3> clipped)
    {
        var count = 0;
        for (var i = 0; i < corners.Length; i++)
        {
            Vector3 from = corners[i], to = corners[(i + 1) % corners.Length];
            float fromDistance = from[axis] * sign - maxDistance, toDistance = to[axis] * sign - maxDistance;
            if (fromDistance <= 0f)
            {
                AddPoint(from, clipped);
            }

            if (fromDistance < 0f && toDistance > 0f || fromDistance > 0f && toDistance < 0f)
            {
                AddPoint(Vector3.Lerp(from, to, fromDistance / (fromDistance - toDistance)), clipped);
            }
        }

        return count;

        void AddPoint(Vector3 corner, Span<Vector3> output)
        {
            if (count < output.Length)
            {
                output[count++] = corner;
            }
        }
    }
}
