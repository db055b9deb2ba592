using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Cuts mesh faces: keeps only what is behind all planes, and collects the outlines of the cuts. Call <see cref="Begin"/>
/// for each body. Bodies should be convex, so that each cut has a single outline.
/// </summary>
internal sealed class MeshCutter(IReadOnlyList<Plane> planes)
{
    /// <summary>Distance below which points are merged.</summary>
    private const float Near = 1e-3f;

    /// <summary>Points where each plane cuts the body, followed by those of its mirror image.</summary>
    private readonly List<Vector3>[] rims =
        [.. Enumerable.Range(0, planes.Count * 2).Select(static _ => new List<Vector3>())];

    /// <summary>Starts a new body.</summary>
    public void Begin() => Array.ForEach(rims, static rim => rim.Clear());

    /// <returns>The remaining part of a face. It may have fewer than three corners, and is then empty.</returns>
    public List<Vertex> Cut(List<Vertex> face, bool isMirrored)
    {
        for (var i = 0; i < planes.Count; i++)
        {
            NoteRim(face, planes[i], rims[isMirrored ? i + planes.Count : i]);
        }

        return planes.Aggregate(face, Behind);
    }

    /// <summary>Returns the outlines that close the body again, with their normals.</summary>
    public IEnumerable<(List<Vertex> Ring, Vector3 Normal)> Close()
    {
        for (var i = 0; i < rims.Length; i++)
        {
            var own = planes[i % planes.Count];
            var ring = planes.Where(plane => plane != own).Aggregate(InOrder(rims[i], own.Normal), Behind);
            if (ring.Count >= 3)
            {
                yield return (ring, own.Normal);
            }
        }
    }

    private static void NoteRim(List<Vertex> face, Plane plane, List<Vector3> rim)
    {
        for (var i = 0; i < face.Count; i++)
        {
            var (from, to) = (face[i], face[(i + 1) % face.Count]);
            if (TryMeet(from, to, plane, out var share))
            {
                rim.Add(Vector3.Lerp(from.Position, to.Position, share));
            }
        }
    }

    private static List<Vertex> Behind(List<Vertex> face, Plane plane)
    {
        var kept = new List<Vertex>(face.Count + 1);
        for (var i = 0; i < face.Count; i++)
        {
            var (from, to) = (face[i], face[(i + 1) % face.Count]);
            if (Plane.DotCoordinate(plane, from.Position) <= 0f)
            {
                kept.Add(from);
            }

            if (TryMeet(from, to, plane, out var share))
            {
                kept.Add(Mix(from, to, share));
            }
        }

        return kept;
    }

    private static bool TryMeet(in Vertex from, in Vertex to, Plane plane, out float share)
    {
        var (here, there) = (
            Plane.DotCoordinate(plane, from.Position), Plane.DotCoordinate(plane, to.Position));
        share = here == there ? 0f : here / (here - there);
        return here <= 0f != there <= 0f;
    }

    /// <summary>Sorts points of a plane around their centre and merges duplicates.</summary>
    private static List<Vertex> InOrder(List<Vector3> points, Vector3 normal)
    {
        if (points.Count < 3)
        {
            return [];
        }

        var middle = points.Aggregate(Vector3.Add) / points.Count;
        var right = Maths.Normalize(Vector3.Cross(normal, MathF.Abs(normal.Y) < 0.9f ? Vector3.UnitY : Vector3.UnitX));
        var up = Vector3.Cross(right, normal);
        var ring = new List<Vertex>();
        foreach (var point in points.OrderBy(
            point => PortableMath.Atan2(Vector3.Dot(point - middle, up), Vector3.Dot(point - middle, right))))
        {
            if (ring.Count == 0 || Vector3.Distance(ring[^1].Position, point) > Near)
            {
                ring.Add(new Vertex { Position = point });
            }
        }

        return ring;
    }

    private static Vertex Mix(in Vertex a, in Vertex b, float share) => new()
    {
        Position = Vector3.Lerp(a.Position, b.Position, share),
        Normal = a.Normal,
        Color = a.Color,
        Uv0 = Vector4.Lerp(a.Uv0, b.Uv0, share),
        Uv1 = Vector4.Lerp(a.Uv1, b.Uv1, share),
        Uv2 = a.Uv2,
    };
}
