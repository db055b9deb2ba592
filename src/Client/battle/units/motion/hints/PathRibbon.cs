/*
 * Turns a line into a strip of quads by placing two vertices beside each point and joining
 * neighbouring pairs with two triangles. WriteMesh needs at least two points, as the first pair
 * takes its direction from line[1].
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Builds the mesh of a flat band along a line, faded in at the start.</summary>
internal static class PathRibbon
{
    private const float Width = 1.8f;
    private const float FadeLength = 100f;

    public static void WriteMesh(Mesh mesh, ReadOnlySpan<Vector3> line)
    {
        // A line of 250 units is opaque after 100, one of 40 only at its end. The lower limit
        // prevents division by zero.
        var fadePerUnit = 1f / Math.Clamp(GetLength(line), 1e-3f, FadeLength);
        var vertices = mesh.WriteVertices(line.Length * 2);
        var indices = mesh.WriteIndices((line.Length - 1) * 6);
        var length = 0f;
        for (var i = 0; i < line.Length; i++)
        {
            var direction = i == 0 ? line[1] - line[0] : line[i] - line[i - 1];
            length += i == 0 ? 0f : direction.Length();
            // Horizontal perpendicular of the segment, 0.9 units long; height differences don't
            // tilt the band sideways.
            var side = Maths.Normalize(new Vector3(direction.Z, 0, -direction.X)) * (Width / 2f);
            var color = (Color32)(Color.White with { A = Maths.Clamp01(length * fadePerUnit) });
            var fraction = i / (line.Length - 1f);
            vertices[i * 2] = new Vertex(line[i] - side, color, new Vector2(fraction, 1));
            vertices[i * 2 + 1] = new Vertex(line[i] + side, color, new Vector2(fraction, 0));
            if (i > 0)
            {
                // For i = 1 the triangles are 0, 2, 3 and 0, 3, 1.
                var firstVertex = i * 2 - 2;
                ReadOnlySpan<int> quad =
                    [firstVertex, firstVertex + 2, firstVertex + 3, firstVertex, firstVertex + 3, firstVertex + 1];
                quad.CopyTo(indices[((i - 1) * 6)..]);
            }
        }
    }

    private static float GetLength(ReadOnlySpan<Vector3> line)
    {
        var length = 0f;
        for (var i = 1; i < line.Length; i++)
        {
            length += Vector3.Distance(line[i - 1], line[i]);
        }

        return length;
    }
}
