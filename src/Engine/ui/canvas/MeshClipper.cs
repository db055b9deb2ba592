/*
 * Cuts each triangle or quad against the four sides of a rectangle in turn, so the output of one
 * side is the input of the next. Clip transforms a primitive into the shared polygon buffer,
 * ClipEdge shrinks or extends it in place, and AddFan appends what is left to the result. The
 * buffers are reused between calls, so one instance can't run two clips at once.
 */
using System.Numerics;

namespace FleetEngine;

/// <summary>Clips a mesh at a rectangle, interpolating all vertex attributes. The result consists of quads.</summary>
internal sealed class MeshClipper
{
    private readonly List<Vertex> result = [];
    /// <summary>
    /// A convex polygon gains at most one vertex per side, so a quad ends with 8 at most.
    /// </summary>
    private readonly Vertex[] polygon = new Vertex[12];
    private readonly Vertex[] clipped = new Vertex[12];

    /// <summary>
    /// View of the reused list, so read or copy it before the next call of Clip.
    /// </summary>
    public ReadOnlySpan<Vertex> Result => System.Runtime.InteropServices.CollectionsMarshal.AsSpan(result);

    /// <param name="source">Vertices of quads or triangles.</param>
    /// <param name="matrix">Transformation to apply before clipping.</param>
    public void Clip(ReadOnlySpan<Vertex> source, bool isTriangles, in Matrix4x4 matrix, Rect clip)
    {
        result.Clear();
        var cornerCount = isTriangles ? 3 : 4;
        for (var i = 0; i + cornerCount <= source.Length; i += cornerCount)
        {
            for (var corner = 0; corner < cornerCount; corner++)
            {
                polygon[corner] = source[i + corner];
                polygon[corner].Position = Vector3.Transform(polygon[corner].Position, matrix);
            }

            var vertexCount = cornerCount;
            vertexCount = ClipEdge(vertexCount, Vector2.UnitX, clip.X);
            // Negating both direction and limit turns "at most" into "at least": with a maximum of
            // 10, x = 12 gives -12 + 10 = -2 and is cut off.
            vertexCount = ClipEdge(vertexCount, -Vector2.UnitX, -clip.Max.X);
            vertexCount = ClipEdge(vertexCount, Vector2.UnitY, clip.Y);
            vertexCount = ClipEdge(vertexCount, -Vector2.UnitY, -clip.Max.Y);
            AddFan(vertexCount);
        }
    }

    /// <summary>
    /// Clips the polygon at an axis and keeps the side where the coordinate along the direction is at least the limit.
    /// </summary>
    private int ClipEdge(int count, Vector2 direction, float limit)
    {
        var clippedCount = 0;
        for (var i = 0; i < count; i++)
        {
            ref var from = ref polygon[i];
            ref var to = ref polygon[(i + 1) % count];
            var fromDistance = GetDistanceOutside(from);
            var toDistance = GetDistanceOutside(to);
            if (fromDistance >= 0f)
            {
                clipped[clippedCount++] = from;
            }

            if (fromDistance >= 0f != toDistance >= 0f)
            {
                // The signs differ here, so the divisor can't be zero. Distances 3 and -1 give 3 /
                // 4 = 0.75 of the way.
                clipped[clippedCount++] = Interpolate(from, to, fromDistance / (fromDistance - toDistance));
            }
        }

        clipped.AsSpan(0, clippedCount).CopyTo(polygon);
        return clippedCount;

        // Despite the name, positive values are inside, and zero counts as inside.
        float GetDistanceOutside(in Vertex vertex) =>
            vertex.Position.X * direction.X + vertex.Position.Y * direction.Y - limit;
    }

    private void AddFan(int count)
    {
        // Each quad covers two fan triangles. Five vertices give 0,1,2,3 and 0,3,4,4, where the
        // repeated last corner makes an empty triangle. Fewer than three add nothing.
        for (var i = 1; i + 1 < count; i += 2)
        {
            result.Add(polygon[0]);
            result.Add(polygon[i]);
            result.Add(polygon[i + 1]);
            result.Add(polygon[Math.Min(i + 2, count - 1)]);
        }
    }

    private static Vertex Interpolate(in Vertex a, in Vertex b, float fraction) => new()
    {
        Position = Vector3.Lerp(a.Position, b.Position, fraction),
        Normal = Vector3.Lerp(a.Normal, b.Normal, fraction),
        Tangent = Vector4.Lerp(a.Tangent, b.Tangent, fraction),
        Color = Color.Lerp(a.Color, b.Color, fraction),
        Uv0 = Vector4.Lerp(a.Uv0, b.Uv0, fraction),
        Uv1 = Vector4.Lerp(a.Uv1, b.Uv1, fraction),
        Uv2 = Vector4.Lerp(a.Uv2, b.Uv2, fraction),
        Uv3 = Vector4.Lerp(a.Uv3, b.Uv3, fraction),
    };
}
