using System.Numerics;

namespace FleetEngine;

/// <summary>
/// A ball of radius 1 made of flat cells with six sides, a few with five, for the shader "Battle/Shield". Channels are
/// those of <see cref="MeshBuilder"/>.
/// </summary>
public sealed record BubbleRecipe
{
    /// <summary>Half of each side of the first twenty triangles, this many times.</summary>
    public int Steps { get; init; } = 3;

    public Mesh Build(string name)
    {
        var triangles = Split(Icosahedron(), Steps);

        // Each corner of the triangles becomes a cell between the middles of those that meet there.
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

        var builder = new MeshBuilder { Paint = Color.White };
        foreach (var (center, around) in cells)
        {
            var first = Vector3.Normalize(around[0] - center * Vector3.Dot(around[0], center));
            var second = Vector3.Cross(center, first);
            around.Sort((p, q) => AngleOf(p).CompareTo(AngleOf(q)));
            builder.Cap([.. around], Vector3.Zero);

            float AngleOf(Vector3 point) => MathF.Atan2(Vector3.Dot(point, second), Vector3.Dot(point, first));
        }

        return builder.Build(name);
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

        // The order of a sum does not matter, so neighbours arrive at the very same point.
        static Vector3 Middle(Vector3 a, Vector3 b) => Vector3.Normalize(a + b);
    }
}
