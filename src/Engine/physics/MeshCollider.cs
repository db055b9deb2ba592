using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Collider made of a mesh's triangles, hit from both sides. Supports ray casts, overlap queries and closest points. Bodies
/// pass through it.
/// </summary>
public sealed class MeshCollider : Collider
{
    private Vector3[] corners = [];
    private BoxTree tree = new();
    private Bounds localBounds;
    private Matrix4x4 toWorld;
    private Matrix4x4 toLocal;

    /// <summary>
    /// Mesh that defines the shape. Its triangles are copied when this is set, so set it again after changing the mesh.
    /// </summary>
    [Authored]
    public Mesh? SharedMesh
    {
        get => field;
        set
        {
            field = value;
            if (Exists(value))
            {
                Read(value.Vertices, value.Indices);
            }
            else
            {
                Read([], []);
            }
        }
    }

    internal override void Place()
    {
        toWorld = Transform.LocalToWorld;
        toLocal = Transform.WorldToLocal;
        WorldBounds = localBounds.Transformed(toWorld);
    }

    internal override bool Meets(Vector3 origin, Vector3 direction, float length, out float distance, out int part)
    {
        // The local direction isn't normalised, so distances along it are the same as in world space.
        var search = new TriangleCast(
            corners, Vector3.Transform(origin, toLocal), Vector3.TransformNormal(direction, toLocal));
        tree.Cast(search.Origin, search.Direction, length, ref search);
        (distance, part) = (search.Distance, search.Triangle);
        return part >= 0;
    }

    internal override Vector3 NormalAt(Vector3 point, int part)
    {
        var a = Vector3.Transform(corners[part], toWorld);
        return Maths.Normalize(Vector3.Cross(
            Vector3.Transform(corners[part + 1], toWorld) - a, Vector3.Transform(corners[part + 2], toWorld) - a));
    }

    internal override Vector3 FindClosest(Vector3 point)
    {
        var (best, nearest) = (float.MaxValue, point);
        for (var i = 0; i < corners.Length; i += 3)
        {
            var candidate = Triangle.ClosestPoint(
                point,
                Vector3.Transform(corners[i], toWorld),
                Vector3.Transform(corners[i + 1], toWorld),
                Vector3.Transform(corners[i + 2], toWorld));
            var distance = Vector3.DistanceSquared(candidate, point);
            if (distance < best)
            {
                (best, nearest) = (distance, candidate);
            }
        }

        return nearest;
    }

    private void Read(ReadOnlySpan<Vertex> vertices, ReadOnlySpan<int> indices)
    {
        tree = new BoxTree();
        corners = new Vector3[indices.Length];
        for (var i = 0; i < corners.Length; i++)
        {
            corners[i] = vertices[indices[i]].Position;
        }

        for (var first = 0; first < corners.Length; first += 3)
        {
            tree.Add(Bounds.Around(corners.AsSpan(first, 3)), first);
        }

        localBounds = Bounds.Around(corners);
        MarkStale();
    }

    private struct TriangleCast(Vector3[] corners, Vector3 origin, Vector3 direction) : IRayVisitor
    {
        public readonly Vector3 Origin => origin;

        public readonly Vector3 Direction => direction;

        public float Distance { get; private set; }

        public int Triangle { get; private set; } = -1;

        public float Visit(int item, float length)
        {
            if (FleetEngine.Triangle.Meets(
                    origin, direction, corners[item], corners[item + 1], corners[item + 2], out var distance)
                && distance <= length)
            {
                (Distance, Triangle) = (distance, item);
                return distance;
            }

            return length;
        }
    }
}
