using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Sphere with radius 1 of hexagonal cells (and a few pentagons), for the shader "Battle/Shield". The tangent points
/// outwards; uv1.x is the distance to the edge of the cell. Cells share vertices, because each vertex costs time on slow
/// machines. At a distance a simpler sphere without cells is used, whose uv1.x is negative.
/// </summary>
public sealed record BubbleRecipe
{
    /// <summary>Number of subdivisions of the initial icosahedron.</summary>
    public int Steps { get; init; } = 3;

    /// <summary>Smallest size on the screen, in pixels, at which cells are visible.</summary>
    private const float LeastWithCells = 110f;

    public Mesh Build(string name)
    {
        var mesh = BuildCells(name);
        (mesh.Far, mesh.FarBelow) = (BuildSmooth(name), LeastWithCells);
        return mesh;
    }

    private Mesh BuildSmooth(string name)
    {
        var corners = new Dictionary<Vector3, int>();
        var indices = new List<int>();
        foreach (var (a, b, c) in Split(Icosahedron(), Steps - 1))
        {
            indices.AddRange([NumberOf(a), NumberOf(b), NumberOf(c)]);
        }

        var mesh = new Mesh(name);
        mesh.Set([.. corners.Keys.Select(static corner => CornerOf(corner, toEdge: -1f))], [.. indices]);
        return mesh;

        int NumberOf(Vector3 corner) => corners.TryGetValue(corner, out var known) ? known
            : corners[corner] = corners.Count;
    }

    private Mesh BuildCells(string name)
    {
        var triangles = Split(Icosahedron(), Steps);

        // Each triangle vertex becomes the centre of a cell. The cell's corners are the centres of the adjacent
        // triangles.
        var cells = new Dictionary<Vector3, List<Vector3>>();
        foreach (var (a, b, c) in triangles)
        {
            var middle = Vector3.Normalize(a + b + c);
            foreach (var corner in (ReadOnlySpan<Vector3>)[a, b, c])
            {
                if (!cells.TryGetValue(corner, out var around))
                {
                    cells[corner] = around = [];
                }

                around.Add(middle);
            }
        }

        var vertices = new List<Vertex>();
        var indices = new List<int>();
        var corners = new Dictionary<Vector3, int>();
        foreach (var (center, around) in cells)
        {
            var first = Vector3.Normalize(around[0] - center * Vector3.Dot(around[0], center));
            var second = Vector3.Cross(center, first);
            around.Sort((p, q) => AngleOf(p).CompareTo(AngleOf(q)));
            var middle = around.Aggregate(static (sum, corner) => sum + corner) / around.Count;
            var inner = Add(middle, Vector3.Distance(middle, (around[0] + around[1]) / 2));
            for (var i = 0; i < around.Count; i++)
            {
                indices.AddRange([inner, CornerAt(around[i]), CornerAt(around[(i + 1) % around.Count])]);
            }

            float AngleOf(Vector3 point) => PortableMath.Atan2(Vector3.Dot(point, second), Vector3.Dot(point, first));
        }

        var mesh = new Mesh(name);
        mesh.Set([.. vertices], [.. indices]);
        return mesh;

        int CornerAt(Vector3 place) =>
            corners.TryGetValue(place, out var known) ? known : corners[place] = Add(place, toEdge: 0f);

        int Add(Vector3 place, float toEdge)
        {
            vertices.Add(CornerOf(place, toEdge));
            return vertices.Count - 1;
        }
    }

    private static Vertex CornerOf(Vector3 place, float toEdge)
    {
        var outwards = Vector3.Normalize(place);
        return new Vertex(place, outwards, Vector2.Zero)
        {
            Tangent = new Vector4(outwards, 1f), Uv1 = new Vector4(toEdge, 0f, 0f, 0f),
        };
    }

    private static List<(Vector3 A, Vector3 B, Vector3 C)> Icosahedron()
    {
        const float Long = 1.618034f;
        Vector3[] corners =
        [
            new(-1, Long, 0), new(1, Long, 0), new(-1, -Long, 0), new(1, -Long, 0),
            new(0, -1, Long), new(0, 1, Long), new(0, -1, -Long), new(0, 1, -Long),
            new(Long, 0, -1), new(Long, 0, 1), new(-Long, 0, -1), new(-Long, 0, 1),
        ];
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

    private static List<(Vector3 A, Vector3 B, Vector3 C)> Split(
        List<(Vector3 A, Vector3 B, Vector3 C)> triangles, int steps)
    {
        for (; steps > 0; steps--)
        {
            var smaller = new List<(Vector3, Vector3, Vector3)>(triangles.Count * 4);
            foreach (var (a, b, c) in triangles)
            {
                Vector3 ab = Middle(a, b), bc = Middle(b, c), ca = Middle(c, a);
                smaller.AddRange([(a, ab, ca), (ab, b, bc), (ca, bc, c), (ab, bc, ca)]);
            }

            triangles = smaller;
        }

        return triangles;

        // Addition is commutative, so adjacent triangles get exactly the same point.
        static Vector3 Middle(Vector3 a, Vector3 b) => Vector3.Normalize(a + b);
    }
}
