/*
 * Copies a mesh's triangles into a flat array of local corners, three per triangle, and puts their
 * bounds into a tree. A triangle is identified by the index of its first corner, which is both the
 * tree's item and the surface index of a hit. Ray casts take the ray into local space and search
 * the tree, while normals and closest points take the corners into world space. All of them rely
 * on the matrices cached by UpdateWorldShape, which must run after the transform has changed.
 */
using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Collider made of a mesh's triangles, hit from both sides. Supports ray casts, overlap queries and closest points. Bodies
/// pass through it.
/// </summary>
public sealed class MeshCollider : Collider
{
    private Vector3[] triangleVertices = [];
    private AabbTree tree = new();
    private Bounds localBounds;
    private Matrix4x4 localToWorld;
    private Matrix4x4 worldToLocal;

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

    internal override void UpdateWorldShape()
    {
        localToWorld = Transform.LocalToWorld;
        worldToLocal = Transform.WorldToLocal;
        WorldBounds = localBounds.Transformed(localToWorld);
    }

    internal override bool Raycast(Vector3 origin, Vector3 direction, float length, out float distance, out int surfaceIndex)
    {
        // The local direction isn't normalised, so distances along it are the same as in world space.
        var triangleCast = new TriangleCast(
            triangleVertices, Vector3.Transform(origin, worldToLocal), Vector3.TransformNormal(direction, worldToLocal));
        // Passed by reference, because the nearest hit is stored in the visitor and read from it
        // afterwards.
        tree.Raycast(triangleCast.Origin, triangleCast.Direction, length, ref triangleCast);
        (distance, surfaceIndex) = (triangleCast.Distance, triangleCast.Triangle);
        return surfaceIndex >= 0;
    }

    /// <summary>
    /// Moves the corners into world space before taking the cross product, so the normal stays
    /// perpendicular to the triangle even if the scale isn't uniform. The order of the corners
    /// decides to which side it points.
    /// </summary>
    internal override Vector3 GetNormalAt(Vector3 point, int surfaceIndex)
    {
        var a = Vector3.Transform(triangleVertices[surfaceIndex], localToWorld);
        return Maths.Normalize(Vector3.Cross(
            Vector3.Transform(triangleVertices[surfaceIndex + 1], localToWorld) - a,
            Vector3.Transform(triangleVertices[surfaceIndex + 2], localToWorld) - a));
    }

    /// <summary>
    /// Goes through all triangles in world space, because with a non-uniform scale the closest
    /// point in local space needn't be the closest one in the world. Without triangles, the result
    /// is the point itself.
    /// </summary>
    internal override Vector3 FindClosest(Vector3 point)
    {
        var (minDistance, closestPoint) = (float.MaxValue, point);
        for (var i = 0; i < triangleVertices.Length; i += 3)
        {
            var candidate = Triangle.ClosestPoint(
                point,
                Vector3.Transform(triangleVertices[i], localToWorld),
                Vector3.Transform(triangleVertices[i + 1], localToWorld),
                Vector3.Transform(triangleVertices[i + 2], localToWorld));
            var distance = Vector3.DistanceSquared(candidate, point);
            if (distance < minDistance)
            {
                (minDistance, closestPoint) = (distance, candidate);
            }
        }

        return closestPoint;
    }

    private void Read(ReadOnlySpan<Vertex> vertices, ReadOnlySpan<int> indices)
    {
        // Starts with an empty tree, because the leaves of the old one refer to corners of the
        // previous array.
        tree = new AabbTree();
        triangleVertices = new Vector3[indices.Length];
        for (var i = 0; i < triangleVertices.Length; i++)
        {
            triangleVertices[i] = vertices[indices[i]].Position;
        }

        for (var firstVertex = 0; firstVertex < triangleVertices.Length; firstVertex += 3)
        {
            tree.AddLeaf(Bounds.FromPoints(triangleVertices.AsSpan(firstVertex, 3)), firstVertex);
        }

        localBounds = Bounds.FromPoints(triangleVertices);
        // The world bounds still belong to the previous triangles until UpdateWorldShape runs
        // again.
        MarkChanged();
    }

    private struct TriangleCast(Vector3[] triangleVertices, Vector3 origin, Vector3 direction) : IRayVisitor
    {
        public readonly Vector3 Origin => origin;

        public readonly Vector3 Direction => direction;

        public float Distance { get; private set; }

        /// <summary>
        /// First corner of the nearest triangle hit so far. Starts at -1, because 0 is a valid
        /// triangle.
        /// </summary>
        public int Triangle { get; private set; } = -1;

        /// <summary>
        /// Returns how far the ray still has to be searched. After a hit at 5, a triangle at 7 is
        /// rejected and one at 3 replaces the hit, so the last hit stored is the nearest.
        /// </summary>
        public float Visit(int firstVertex, float length)
        {
            // The type needs its namespace here, because the property of the same name hides it.
            if (FleetEngine.Triangle.Raycast(
                    origin, direction, triangleVertices[firstVertex], triangleVertices[firstVertex + 1],
                    triangleVertices[firstVertex + 2], out var distance)
                && distance <= length)
            {
                (Distance, Triangle) = (distance, firstVertex);
                return distance;
            }

            return length;
        }
    }
}
