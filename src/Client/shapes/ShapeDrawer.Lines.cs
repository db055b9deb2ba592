using System.Diagnostics;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using FleetEngine;

namespace XPlay;

public static partial class ShapeDrawer
{
    /// <summary>Draws a line between two points.</summary>
    /// <param name="duration">Duration in seconds of real time; 0 for this frame only.</param>
    /// <param name="depthTest">True to hide the line behind closer objects. False to draw it on top of everything.</param>
    [Conditional("DEVELOPER")]
    public static void Line(Vector3 start, Vector3 end, Color color, float duration = 0f, bool depthTest = false)
    {
        if (TryGetLineBatch(out var batch, depthTest, CullMode.Off))
        {
            batch.AddLine(start, end, color, duration);
        }
    }

    /// <summary>Draws separate lines, with two points each. An odd last point is ignored.</summary>
    [Conditional("DEVELOPER")]
    public static void Lines(List<Vector3>? lineSegments, Color color, float duration = 0f, bool depthTest = false) =>
        AddLines(CollectionsMarshal.AsSpan(lineSegments), step: 2, color, duration, depthTest);

    /// <inheritdoc cref="Lines(List{Vector3}, Color, float, bool)"/>
    [Conditional("DEVELOPER")]
    [OverloadResolutionPriority(1)]
    public static void Lines(
        ReadOnlySpan<Vector3> lineSegments, Color color, float duration = 0f, bool depthTest = false) =>
        AddLines(lineSegments, step: 2, color, duration, depthTest);

    /// <summary>Draws connected lines through all points.</summary>
    [Conditional("DEVELOPER")]
    public static void PolyLine(List<Vector3>? points, Color color, float duration = 0f, bool depthTest = false) =>
        AddLines(CollectionsMarshal.AsSpan(points), step: 1, color, duration, depthTest);

    /// <inheritdoc cref="PolyLine(List{Vector3}, Color, float, bool)"/>
    [Conditional("DEVELOPER")]
    [OverloadResolutionPriority(1)]
    public static void PolyLine(
        ReadOnlySpan<Vector3> points, Color color, float duration = 0f, bool depthTest = false) =>
        AddLines(points, step: 1, color, duration, depthTest);

    /// <summary>Draws a line from a position along a direction, with the length of the direction.</summary>
    [Conditional("DEVELOPER")]
    public static void Ray(
        Vector3 position, Vector3 direction, Color color, float duration = 0f, bool depthTest = false)
    {
        if (TryAllocPrimitiveJob(
            out var job, ImmediatePrimitive.Lines, duration, depthTest, CullMode.Off, shaded: false))
        {
            job.AddVertex(new PrimitiveJob.Vertex(position, color));
            job.AddVertex(new PrimitiveJob.Vertex(position + direction, color));
            job.Submit();
        }
    }

    [Conditional("DEVELOPER")]
    public static void Ray(Ray ray, Color color, float duration = 0f, bool depthTest = false) =>
        Ray(ray.Origin, ray.Direction, color, duration, depthTest);

    /// <summary>Draws the axes of a coordinate system with a length of one unit: x red, y green, z blue.</summary>
    [Conditional("DEVELOPER")]
    public static void Matrix(Matrix4x4 matrix, float duration = 0f, bool depthTest = false)
    {
        if (!TryAllocPrimitiveJob(
            out var job, ImmediatePrimitive.Lines, duration, depthTest, CullMode.Off, shaded: false))
        {
            return;
        }

        (job.matrix, job.useMatrix, job.useVertexColor) = (matrix, true, true);
        AddAxis(job, Maths.Right, s_XAxisColor);
        AddAxis(job, Maths.Up, s_YAxisColor);
        AddAxis(job, Maths.Forward, s_ZAxisColor);
        job.Submit();

        static void AddAxis(PrimitiveJob job, Vector3 end, Color32 color)
        {
            job.AddVertex(new PrimitiveJob.Vertex(Vector3.Zero, color));
            job.AddVertex(new PrimitiveJob.Vertex(end, color));
        }
    }

    private static void AddLines(
        ReadOnlySpan<Vector3> points, int step, Color color, float duration, bool depthTest)
    {
        if (points.Length > 1 && TryGetLineBatch(out var batch, depthTest, CullMode.Off))
        {
            for (var i = 0; i + 1 < points.Length; i += step)
            {
                batch.AddLine(points[i], points[i + 1], color, duration);
            }
        }
    }
}
