using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Generates the triangles of a line that faces the viewer, for lines, trails and beams. Width and colour are
/// interpolated along the line. Lines thinner than the minimum width are drawn more transparent instead.
/// </summary>
public readonly record struct Ribbon(float StartWidth, float EndWidth, Color StartColor, Color EndColor, bool Repeats)
{
    /// <summary>Minimum width in pixels. Thinner lines would miss some pixels and look dotted.</summary>
    private const float MinWidthPixels = 2f;

    /// <summary>Gradient along the line, in place of the two colours. Null uses these.</summary>
    public Gradient? Colors { get; init; }

    /// <summary>Opacity of the whole line.</summary>
    public float Opacity { get; init; } = 1f;

    /// <summary>Adds a line through at least two points in world space.</summary>
    public void AddTo(DrawList drawList, in DrawItem item, ReadOnlySpan<Vector3> points)
    {
        drawList.Add(item, points.Length * 2, (points.Length - 1) * 6, out var vertices, out var indices);
        var length = 0f;
        for (var i = 1; i < points.Length; i++)
        {
            length += Vector3.Distance(points[i - 1], points[i]);
        }

        var inverseLength = length > 0f ? 1f / length : 0f;
        var isFlat = drawList.Camera is null or { IsOrthographic: true };
        var distance = 0f;
        for (var i = 0; i < points.Length; i++)
        {
            if (i > 0)
            {
                distance += Vector3.Distance(points[i - 1], points[i]);
            }

            var fraction = distance * inverseLength;
            var tangent = points[Math.Min(i + 1, points.Length - 1)] - points[Math.Max(i - 1, 0)];
            var toViewer = isFlat ? -drawList.Forward : drawList.ViewerPosition - points[i];
            var width = Maths.Lerp(StartWidth, EndWidth, fraction);
            var drawnWidth = MathF.Max(width, MinWidthPixels / drawList.GetPixelsPerUnit(points[i]));
            var sideOffset = Maths.Normalize(Vector3.Cross(toViewer, tangent)) * (drawnWidth / 2f);
            var baseColor = Colors?.Evaluate(fraction) ?? Color.Lerp(StartColor, EndColor, fraction);
            var color = (Color32)(baseColor with { A = baseColor.A * Opacity * width / drawnWidth });
            var tiledDistance = Repeats ? distance : fraction;
            vertices[i * 2] = new DynamicVertex(points[i] + sideOffset, color, new Vector4(fraction, 1, tiledDistance, 0));
            vertices[i * 2 + 1] = new DynamicVertex(points[i] - sideOffset, color, new Vector4(fraction, 0, tiledDistance, 0));
        }

        for (var i = 0; i < points.Length - 1; i++)
        {
            var vertex = i * 2;
            ReadOnlySpan<int> quad = [vertex, vertex + 2, vertex + 1, vertex + 1, vertex + 2, vertex + 3];
            quad.CopyTo(indices[(i * 6)..]);
        }
    }
}
