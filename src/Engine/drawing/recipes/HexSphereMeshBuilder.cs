/*
 * Builds two versions of a unit sphere from a subdivided icosahedron: a mesh of cells, and a
 * coarser one attached to it for small sizes on the screen. BuildCells makes each triangle vertex
 * a cell and each triangle a corner shared by three cells. Both versions find shared points by
 * looking up exact positions in dictionaries, so equal points must be computed to identical
 * floats.
 */
using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Sphere with radius 1 of hexagonal cells (and a few pentagons), for the shader "Battle/Shield". The tangent points
/// outwards; uv1.x is the distance to the edge of the cell. Cells share vertices, because each vertex costs time on slow
/// machines. At a distance a simpler sphere without cells is used, whose uv1.x is negative.
/// </summary>
public sealed record HexSphereMeshBuilder
{
    /// <summary>Number of subdivisions of the initial icosahedron.</summary>
    public int Steps { get; init; } = 3;

    /// <summary>Smallest size on the screen, in pixels, at which cells are visible.</summary>
    private const float MinCellPixels = 110f;

    public Mesh BuildMesh(string name)
    {
        var mesh = BuildCells(name);
        (mesh.Far, mesh.FarMaxPixels) = (BuildSimplified(name), MinCellPixels);
        return mesh;
    }

    /// <summary>
    /// Uses one subdivision less than the cells: with Steps = 3, two rounds give 20 * 4 * 4 = 320
    /// triangles, whereas the mesh of cells has 3840.
    /// </summary>
    private Mesh BuildSimplified(string name)
    {
        var vertexIndices = new Dictionary<Vector3, int>();
        var indices = new List<int>();
        foreach (var (a, b, c) in Subdivide(CreateIcosahedron(), Steps - 1))
        {
            indices.AddRange([GetVertexIndex(a), GetVertexIndex(b), GetVertexIndex(c)]);
        }

        var mesh = new Mesh(name);
        mesh.Set([.. vertexIndices.Keys.Select(static position => CreateVertex(position, edgeDistance: -1f))], [.. indices]);
        return mesh;

        // The index is the count before insertion. Nothing is removed from the dictionary, so Keys
        // above lists the positions in the order of their indices.
        int GetVertexIndex(Vector3 position) => vertexIndices.TryGetValue(position, out var index) ? index
            : vertexIndices[position] = vertexIndices.Count;
    }

    private Mesh BuildCells(string name)
    {
        var triangles = Subdivide(CreateIcosahedron(), Steps);

        // Each triangle vertex becomes the centre of a cell. The cell's corners are the centres of the adjacent
        // triangles.
        var cells = new Dictionary<Vector3, List<Vector3>>();
        foreach (var (a, b, c) in triangles)
        {
            // Computed once per triangle and stored in three cells, so that the corner lookup
            // below gets an identical key from each of them.
            var faceCenter = Vector3.Normalize(a + b + c);
            foreach (var vertex in (ReadOnlySpan<Vector3>)[a, b, c])
            {
                if (!cells.TryGetValue(vertex, out var neighbours))
                {
                    cells[vertex] = neighbours = [];
                }

                neighbours.Add(faceCenter);
            }
        }

        var vertices = new List<Vertex>();
        var indices = new List<int>();
        var vertexIndices = new Dictionary<Vector3, int>();
        foreach (var (center, neighbours) in cells)
        {
            // Two axes at right angles to the centre's direction, for measuring angles around the
            // cell. They are fixed before the sort, because the sort can change which neighbour is
            // first.
            var xAxis = Vector3.Normalize(neighbours[0] - center * Vector3.Dot(neighbours[0], center));
            var yAxis = Vector3.Cross(center, xAxis);
            // Sorting by angle makes consecutive entries adjacent corners, which both the edge
            // midpoint and the triangles below rely on.
            neighbours.Sort((p, q) => GetAngle(p).CompareTo(GetAngle(q)));
            var cellCenter = neighbours.Aggregate(static (sum, corner) => sum + corner) / neighbours.Count;
            // The centre stores its distance to the middle of one edge and the corners store 0, so
            // interpolation falls to 0 at the cell's edge. The average of the corners lies
            // slightly inside the sphere.
            var centerIndex = AddVertex(cellCenter, Vector3.Distance(cellCenter, (neighbours[0] + neighbours[1]) / 2));
            for (var i = 0; i < neighbours.Count; i++)
            {
                // The remainder closes the fan: in a hexagon, the last triangle joins corners 5
                // and 0.
                indices.AddRange(
                    [centerIndex, GetVertexIndex(neighbours[i]), GetVertexIndex(neighbours[(i + 1) % neighbours.Count])]);
            }

            float GetAngle(Vector3 point) => PortableMath.Atan2(Vector3.Dot(point, yAxis), Vector3.Dot(point, xAxis));
        }

        var mesh = new Mesh(name);
        mesh.Set([.. vertices], [.. indices]);
        return mesh;

        int GetVertexIndex(Vector3 position) =>
            vertexIndices.TryGetValue(position, out var index) ? index : vertexIndices[position] =
                AddVertex(position, edgeDistance: 0f);

        int AddVertex(Vector3 position, float edgeDistance)
        {
            vertices.Add(CreateVertex(position, edgeDistance));
            return vertices.Count - 1;
        }
    }

    private static Vertex CreateVertex(Vector3 position, float edgeDistance)
    {
        var outwards = Vector3.Normalize(position);
        return new Vertex(position, outwards, Vector2.Zero)
        {
            Tangent = new Vector4(outwards, 1f), Uv1 = new Vector4(edgeDistance, 0f, 0f, 0f),
        };
    }

    private static List<(Vector3 A, Vector3 B, Vector3 C)> CreateIcosahedron()
    {
        const float GoldenRatio = 1.618034f;
        Vector3[] corners =
        [
            new(-1, GoldenRatio, 0), new(1, GoldenRatio, 0), new(-1, -GoldenRatio, 0), new(1, -GoldenRatio, 0),
            new(0, -1, GoldenRatio), new(0, 1, GoldenRatio), new(0, -1, -GoldenRatio), new(0, 1, -GoldenRatio),
            new(GoldenRatio, 0, -1), new(GoldenRatio, 0, 1), new(-GoldenRatio, 0, -1), new(-GoldenRatio, 0, 1),
        ];
        // Three corner indices per face, in the same direction of rotation as seen from outside.
        // Subdivide keeps that direction.
        int[] faces =
        [
            0, 11, 5, 0, 5, 1, 0, 1, 7, 0, 7, 10, 0, 10, 11, 1, 5, 9, 5, 11, 4, 11, 10, 2, 10, 7, 6, 7, 1, 8,
            3, 9, 4, 3, 4, 2, 3, 2, 6, 3, 6, 8, 3, 8, 9, 4, 9, 5, 2, 4, 11, 6, 2, 10, 8, 6, 7, 9, 8, 1,
        ];
        return
        [
            .. Enumerable.Range(0, 20).Select(i => (
                Vector3.Normalize(corners[faces[i * 3]]),
                Vector3.Normalize(corners[faces[i * 3 + 1]]),
                Vector3.Normalize(corners[faces[i * 3 + 2]]))),
        ];
    }

    private static List<(Vector3 A, Vector3 B, Vector3 C)> Subdivide(
        List<(Vector3 A, Vector3 B, Vector3 C)> triangles, int steps)
    {
        for (; steps > 0; steps--)
        {
            var subdivided = new List<(Vector3, Vector3, Vector3)>(triangles.Count * 4);
            foreach (var (a, b, c) in triangles)
            {
                // Midpoints are pushed out to the sphere. Three triangles at the corners and one
                // in the middle replace each triangle.
                Vector3 ab = GetMidpoint(a, b), bc = GetMidpoint(b, c), ca = GetMidpoint(c, a);
                subdivided.AddRange([(a, ab, ca), (ab, b, bc), (ca, bc, c), (ab, bc, ca)]);
            }

            triangles = subdivided;
        }

        return triangles;

        // Addition is commutative, so adjacent triangles get exactly the same point.
        static Vector3 GetMidpoint(Vector3 a, Vector3 b) => Vector3.Normalize(a + b);
    }
}
