using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Cuts mesh faces: keeps only what is behind all planes, and collects the outlines of the cuts. Call <see cref="Reset"/>
/// for each body. Bodies should be convex, so that each cut has a single outline.
/// </summary>
internal sealed class MeshCutter(IReadOnlyList<Plane> planes)
{
    /// <summary>Distance below which points are merged.</summary>
    private const float Near = 1e-3f;

    /// <summary>Points where each plane cuts the body, followed by those of its mirror image.</summary>
    private readonly List<Vector3>[] cutOutlines =
        [.. Enumerable.Range(0, planes.Count * 2).Select(static _ => new List<Vector3>())];

    /// <summary>Starts a new body.</summary>
    public void Reset() => Array.ForEach(cutOutlines, static outline => outline.Clear());

    /// <returns>The remaining part of a face. It may have fewer than three corners, and is then empty.</returns>
    public List<Vertex> CutFace(List<Vertex> face, bool isMirrored)
    {
        for (var i = 0; i < planes.Count; i++)
        {
            AddOutlinePoints(face, planes[i], cutOutlines[isMirrored ? i + planes.Count : i]);
        }

        return planes.Aggregate(face, ClipBehind);
    }

    /// <summary>Returns the outlines that close the body again, with their normals.</summary>
    public IEnumerable<(List<Vertex> Ring, Vector3 Normal)> GetCutFaces()
    {
        for (var i = 0; i < cutOutlines.Length; i++)
        {
            var cutPlane = planes[i % planes.Count];
            var ring =
                planes.Where(plane => plane != cutPlane).Aggregate(SortOutline(cutOutlines[i], cutPlane.Normal), ClipBehind);
            if (ring.Count >= 3)
            {
                yield return (ring, cutPlane.Normal);
            }
        }
    }

    private static void AddOutlinePoints(List<Vertex> face, Plane plane, List<Vector3> outline)
    {
        for (var i = 0; i < face.Count; i++)
        {
            var (from, to) = (face[i], face[(i + 1) % face.Count]);
            if (TryIntersect(from, to, plane, out var fraction))
            {
                outline.Add(Vector3.Lerp(from.Position, to.Position, fraction));
            }
        }
    }

    private static List<Vertex> ClipBehind(List<Vertex> face, Plane plane)
    {
        var clipped = new List<Vertex>(face.Count + 1);
        for (var i = 0; i < face.Count; i++)
        {
            var (from, to) = (face[i], face[(i + 1) % face.Count]);
            if (Plane.DotCoordinate(plane, from.Position) <= 0f)
            {
                clipped.Add(from);
            }

            if (TryIntersect(from, to, plane, out var fraction))
            {
                clipped.Add(LerpVertex(from, to, fraction));
            }
        }

        return clipped;
    }

    private static bool TryIntersect(in Vertex from, in Vertex to, Plane plane, out float fraction)
    {
        var (fromDistance, toDistance) = (
            Plane.DotCoordinate(plane, from.Position), Plane.DotCoordinate(plane, to.Position));
        fraction = fromDistance == toDistance ? 0f : fromDistance / (fromDistance - toDistance);
        return fromDistance <= 0f != toDistance <= 0f;
    }

    /// <summary>Sorts points of a plane around their centre and merges duplicates.</summary>
    private static List<Vertex> SortOutline(List<Vector3> points, Vector3 normal)
    {
        if (points.Count < 3)
        {
            return [];
        }

        var center = points.Aggregate(Vector3.Add) / points.Count;
        var right = Maths.Normalize(Vector3.Cross(normal, MathF.Abs(normal.Y) < 0.9f ? Vector3.UnitY : Vector3.UnitX));
        var up = Vector3.Cross(right, normal);
        var ring = new List<Vertex>();
        foreach (var point in points.OrderBy(
            point => PortableMath.Atan2(Vector3.Dot(point - center, up), Vector3.Dot(point - center, right))))
        {
            if (ring.Count == 0 || Vector3.Distance(ring[^1].Position, point) > Near)
            {
                ring.Add(new Vertex { Position = point });
            }
        }

        return ring;
    }

    private static Vertex LerpVertex(in Vertex a, in Vertex b, float fraction) => new()
    {
        Position = Vector3.Lerp(a.Position, b.Position, fraction),
        Normal = a.Normal,
        Color = a.Color,
        Uv0 = Vector4.Lerp(a.Uv0, b.Uv0, fraction),
        Uv1 = Vector4.Lerp(a.Uv1, b.Uv1, fraction),
        Uv2 = a.Uv2,
    };
}
