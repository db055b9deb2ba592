using System.Diagnostics;
using System.Numerics;
using FleetEngine;

namespace XPlay;

// Shapes are defined around the origin; the matrix places them in the world.
public abstract partial class DrawUtility
{
    /// <summary>Sine and cosine of 30 degrees, the opening angle of an arrow's head.</summary>
    private const float ArrowHeadWidth = 0.5f;
    private const float ArrowHeadLength = 0.866f;

    private static readonly Matrix4x4 rotationX = Matrix4x4.CreateRotationX(MathF.PI / 2f);
    private static readonly Matrix4x4 rotationY = Matrix4x4.CreateRotationY(MathF.PI / 2f);

    /// <summary>Draws connected lines through all points.</summary>
    [Conditional("DEVELOPER")]
    public void DrawLines(ReadOnlySpan<Vector3> vertices)
    {
        for (var i = 1; i < vertices.Length; i++)
        {
            DrawLine(vertices[i - 1], vertices[i]);
        }
    }

    /// <summary>Draws a closed polygon. Also fills it if <see cref="fillPolygon"/> is set.</summary>
    [Conditional("DEVELOPER")]
    public void DrawPolygon(ReadOnlySpan<Vector3> vertices)
    {
        if (fillPolygon)
        {
            FillPolygon(vertices);
        }

        if (vertices.Length > 0 && (!fillPolygon || useFillPolygonOutline))
        {
            DrawLines(vertices);
            DrawLine(vertices[^1], vertices[0]);
        }
    }

    /// <summary>Draws a polygon transformed by a matrix. The transformed points are written back to the array.</summary>
    [Conditional("DEVELOPER")]
    public void DrawPolygon(Vector3[] vertices, Matrix4x4 matrix)
    {
        MathUtility.TransformPoints(vertices, matrix);
        DrawPolygon(vertices);
    }

    [Conditional("DEVELOPER")]
    public void DrawBox(Vector3 size, Matrix4x4 matrix)
    {
        Span<Vector3> corners = stackalloc Vector3[8];
        MathUtility.CalcBoxVertex(size, matrix, corners);
        var cornerIndices = MathUtility.BoxSurfaceIndex;
        Span<Vector3> faceCorners = stackalloc Vector3[4];
        for (var i = 0; i < cornerIndices.Length; i++)
        {
            faceCorners[i % 4] = corners[cornerIndices[i]];
            if (i % 4 == 3)
            {
                DrawPolygon(faceCorners);
            }
        }
    }

    [Conditional("DEVELOPER")]
    public void DrawRect(Vector2 size, Matrix4x4 matrix) => DrawPolygon(MathUtility.CalcRectVertex(size, matrix));

    [Conditional("DEVELOPER")]
    public void DrawCircle(float radius, Matrix4x4 matrix)
    {
        Span<Vector3> points = stackalloc Vector3[Math.Clamp(subdivide, 0, 1024)];
        MathUtility.CalcCircleVertex(radius, matrix, points);
        DrawPolygon(points);
    }

    /// <summary>Draws a circle sector. See <see cref="MathUtility.CalcArcVertex"/>.</summary>
    [Conditional("DEVELOPER")]
    public void DrawArc(float radius, float angle, float rotation, Matrix4x4 matrix) =>
        DrawPolygon(MathUtility.CalcArcVertex(radius, angle, rotation, matrix, hasCenter: true, subdivide));

    [Conditional("DEVELOPER")]
    public void DrawCapsule2D(float height, float radius, Matrix4x4 matrix) =>
        DrawPolygon(MathUtility.CalcCapsuleVertex2D(height, radius, matrix, subdivide));

    [Conditional("DEVELOPER")]
    public void DrawCross(Vector3 size, Matrix4x4 matrix)
    {
        var halfSize = size / 2f;
        DrawAxis(new Vector3(0f, halfSize.Y, 0f));
        DrawAxis(new Vector3(-halfSize.X, 0f, 0f));
        DrawAxis(new Vector3(0f, 0f, halfSize.Z));

        void DrawAxis(Vector3 end) => DrawLine(Vector3.Transform(end, matrix), Vector3.Transform(-end, matrix));
    }

    /// <param name="end">Position of the tip.</param>
    /// <param name="size">Length of the four lines of the head.</param>
    [Conditional("DEVELOPER")]
    public void DrawArrow(Vector3 start, Vector3 end, float size)
    {
        DrawLine(start, end);
        var matrix = Matrix4x4.CreateFromQuaternion(Maths.FromToRotation(Maths.Up, end - start));
        matrix.Translation = end;
        DrawArrowHead(new Vector3(0f, 0f, ArrowHeadWidth));
        DrawArrowHead(new Vector3(ArrowHeadWidth, 0f, 0f));

        void DrawArrowHead(Vector3 side)
        {
            var back = new Vector3(0f, -ArrowHeadLength, 0f);
            DrawLines([Vector3.Transform((back + side) * size, matrix), end, Vector3.Transform((back - side) * size, matrix)]);
        }
    }

    /// <summary>Draws a cylinder along the y axis.</summary>
    [Conditional("DEVELOPER")]
    public void DrawCylinder(float height, float radius, Matrix4x4 matrix)
    {
        var size = new Vector2(radius * 2f, height);
        DrawRect(size, matrix);
        DrawRect(size, rotationY * matrix);
        DrawCapsuleEnds(height / 2f, radius, matrix);
    }

    /// <summary>
    /// Draws a capsule along the y axis. The height includes the round ends and is at least twice the radius.
    /// </summary>
    [Conditional("DEVELOPER")]
    public void DrawCapsule(float height, float radius, Matrix4x4 matrix)
    {
        height = MathF.Max(height, radius * 2f);
        DrawCapsule2D(height, radius, matrix);
        DrawCapsule2D(height, radius, rotationY * matrix);
        DrawCapsuleEnds(height / 2f - radius, radius, matrix);
    }

    /// <summary>Draws a capsule between its lowest and highest point.</summary>
    [Conditional("DEVELOPER")]
    public void DrawCapsule(Vector3 lowPos, Vector3 highPos, float radius) =>
        DrawCapsule(Vector3.Distance(lowPos, highPos), radius, CreateMatrixBetween(lowPos, highPos));

    /// <summary>Draws a capsule whose round ends are centred on two points.</summary>
    [Conditional("DEVELOPER")]
    public void DrawCapture(Vector3 point1, Vector3 point2, float radius) =>
        DrawCapsule(Vector3.Distance(point1, point2) + radius * 2f, radius, CreateMatrixBetween(point1, point2));

    private static Matrix4x4 CreateMatrixBetween(Vector3 low, Vector3 high)
    {
        var matrix = Matrix4x4.CreateFromQuaternion(Maths.FromToRotation(Maths.Up, high - low));
        matrix.Translation = (low + high) / 2f;
        return matrix;
    }

    private void DrawCapsuleEnds(float centerDistance, float radius, Matrix4x4 matrix)
    {
        DrawCircle(radius, rotationX * Matrix4x4.CreateTranslation(0f, centerDistance, 0f) * matrix);
        DrawCircle(radius, rotationX * Matrix4x4.CreateTranslation(0f, -centerDistance, 0f) * matrix);
    }
}
