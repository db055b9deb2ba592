using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Generates the triangles of a line that faces the viewer, for lines, trails and beams. Width and colour are
/// interpolated along the line. Lines thinner than the minimum width are drawn more transparent instead.
/// </summary>
public readonly record struct Ribbon(float StartWidth, float EndWidth, Color StartColor, Color EndColor, bool Repeats)
{
    /// <summary>Minimum width in pixels. Thinner lines would miss some pixels and look dotted.</summary>
    private const float LeastWidth = 2f;

    /// <summary>Gradient along the line, in place of the two colours. Null uses these.</summary>
    public Gradient? Colors { get; init; }

    /// <summary>Opacity of the whole line.</summary>
    public float Opacity { get; init; } = 1f;

    /// <summary>Adds a line through at least two points in world space.</summary>
    public void AddTo(DrawList list, in DrawItem item, ReadOnlySpan<Vector3> points)
    {
        list.Add(item, points.Length * 2, (points.Length - 1) * 6, out var vertices, out var indices);
        var length = 0f;
        for (var i = 1; i < points.Length; i++)
        {
            length += Vector3.Distance(points[i - 1], points[i]);
        }

        var perLength = length > 0f ? 1f / length : 0f;
        var isFlat = list.Camera is null or { IsOrthographic: true };
        var passed = 0f;
        for (var i = 0; i < points.Length; i++)
        {
            if (i > 0)
            {
                passed += Vector3.Distance(points[i - 1], points[i]);
            }

            var share = passed * perLength;
            var along = points[Math.Min(i + 1, points.Length - 1)] - points[Math.Max(i - 1, 0)];
            var toViewer = isFlat ? -list.Forward : list.Eye - points[i];
            var width = Maths.Lerp(StartWidth, EndWidth, share);
            var drawnWidth = MathF.Max(width, LeastWidth / list.GetPixelsPerUnit(points[i]));
            var side = Maths.Normalize(Vector3.Cross(toViewer, along)) * (drawnWidth / 2f);
            var shown = Colors?.Evaluate(share) ?? Color.Lerp(StartColor, EndColor, share);
            var color = (Color32)(shown with { A = shown.A * Opacity * width / drawnWidth });
            var repeated = Repeats ? passed : share;
            vertices[i * 2] = new FlatVertex(points[i] + side, color, new Vector4(share, 1, repeated, 0));
            vertices[i * 2 + 1] = new FlatVertex(points[i] - side, color, new Vector4(share, 0, repeated, 0));
        }

        for (var i = 0; i < points.Length - 1; i++)
        {
            var corner = i * 2;
            ReadOnlySpan<int> quad = [corner, corner + 2, corner + 1, corner + 1, corner + 2, corner + 3];
            quad.CopyTo(indices[(i * 6)..]);
        }
    }
}
