/*
 * Adapts the drawing methods to callers that have a position, a colour or separate transform
 * values. Overloads with a colour push it, call the version without one and pop it again, directly
 * or through another overload. Overloads with a position turn it into a translation matrix for the
 * matrix version. The Conditional attribute removes a call together with the evaluation of its
 * arguments where DEVELOPER isn't defined, so arguments must not have side effects that the
 * program needs.
 */
using System.Diagnostics;
using System.Numerics;
using FleetEngine;

namespace XPlay;

// Overloads with a position instead of a matrix, and with a colour.
public abstract partial class DrawUtility
{
    [Conditional("DEVELOPER")]
    public void DrawLine(Vector3 start, Vector3 end, Color color)
    {
        // The two-argument DrawLine takes its colour from shared state, as DebugDrawer does, so
        // the colour must be pushed first. Without the pop, it would also apply to whatever is
        // drawn next.
        PushColor(color);
        DrawLine(start, end);
        PopColor();
    }

    /// <summary>
    /// The line stays open: four points give three lines, and fewer than two points draw nothing.
    /// </summary>
    [Conditional("DEVELOPER")]
    public void DrawLines(ReadOnlySpan<Vector3> vertices, Color color)
    {
        PushColor(color);
        DrawLines(vertices);
        PopColor();
    }

    /// <summary>
    /// Unlike DrawLines, this also connects the last point to the first.
    /// </summary>
    [Conditional("DEVELOPER")]
    public void DrawPolygon(ReadOnlySpan<Vector3> vertices, Color color)
    {
        PushColor(color);
        DrawPolygon(vertices);
        PopColor();
    }

    /// <summary>
    /// The array is transformed in place, so drawing the same array twice applies the matrix twice.
    /// </summary>
    [Conditional("DEVELOPER")]
    public void DrawPolygon(Vector3[] vertices, Matrix4x4 matrix, Color color)
    {
        PushColor(color);
        DrawPolygon(vertices, matrix);
        PopColor();
    }

    [Conditional("DEVELOPER")]
    public void DrawBox(Vector3 position, Vector3 size, Color color)
    {
        PushColor(color);
        // The matrix only translates, so the box stays aligned with the world axes.
        DrawBox(size, Matrix4x4.CreateTranslation(position));
        PopColor();
    }

    [Conditional("DEVELOPER")]
    public void DrawSphere(Vector3 position, float radius, Color color)
    {
        PushColor(color);
        DrawSphere(radius, Matrix4x4.CreateTranslation(position));
        PopColor();
    }

    /// <summary>
    /// The size holds the full length of each arm: 2 along x reaches 1 to either side of the
    /// position.
    /// </summary>
    [Conditional("DEVELOPER")]
    public void DrawCross(Vector3 position, Vector3 size, Color color)
    {
        PushColor(color);
        DrawCross(size, Matrix4x4.CreateTranslation(position));
        PopColor();
    }

    /// <summary>
    /// The outline includes the centre, so the result is a closed sector and not just a curve.
    /// </summary>
    [Conditional("DEVELOPER")]
    public void DrawArc(Vector3 position, float radius, float angle, float rotation) =>
        DrawArc(radius, angle, rotation, Matrix4x4.CreateTranslation(position));

    [Conditional("DEVELOPER")]
    public void DrawArc(Vector3 position, float radius, float angle, float rotation, Color color)
    {
        PushColor(color);
        DrawArc(position, radius, angle, rotation);
        PopColor();
    }

    [Conditional("DEVELOPER")]
    public void DrawRect(Vector3 position, Vector2 size) => DrawRect(size, Matrix4x4.CreateTranslation(position));

    [Conditional("DEVELOPER")]
    public void DrawRect(Vector3 position, Vector2 size, Color color)
    {
        PushColor(color);
        DrawRect(position, size);
        PopColor();
    }

    /// <param name="position">Centre.</param>
    /// <param name="size">Width and height before scaling.</param>
    /// <param name="angle">Euler angles in degrees.</param>
    [Conditional("DEVELOPER")]
    public void DrawRect(Vector3 position, Vector2 size, Vector3 angle, Vector3 scale) =>
        DrawRect(size, TransformUtils.GetTransformLocal2ParentMatrix(position, angle, scale));

    [Conditional("DEVELOPER")]
    public void DrawRect(Vector3 position, Vector2 size, Vector3 angle, Vector3 scale, Color color)
    {
        PushColor(color);
        DrawRect(position, size, angle, scale);
        PopColor();
    }

    /// <summary>
    /// A Rect starts at its minimum corner, but DrawRect expects the centre: minimum (2, 4) and
    /// size (6, 2) give (5, 5, 0). The result lies in the plane z = 0.
    /// </summary>
    [Conditional("DEVELOPER")]
    public void DrawRect(Rect rect, Color color) => DrawRect(new Vector3(rect.Min + rect.Size / 2f, 0f), rect.Size, color);

    /// <summary>
    /// The number of corners comes from the subdivide setting, limited to 1024.
    /// </summary>
    [Conditional("DEVELOPER")]
    public void DrawCircle(Vector3 position, float radius) => DrawCircle(radius, Matrix4x4.CreateTranslation(position));

    [Conditional("DEVELOPER")]
    public void DrawCircle(Vector3 position, float radius, Color color)
    {
        PushColor(color);
        DrawCircle(position, radius);
        PopColor();
    }

    /// <summary>
    /// A height below twice the radius is raised to that value, so height 1 with radius 1 is drawn
    /// with height 2.
    /// </summary>
    [Conditional("DEVELOPER")]
    public void DrawCapsule(float height, float radius, Matrix4x4 matrix, Color color)
    {
        PushColor(color);
        DrawCapsule(height, radius, matrix);
        PopColor();
    }

    /// <summary>
    /// The points are the outermost tips. Tips 10 apart with radius 1 put the centres of the round
    /// ends 8 apart; DrawCapture takes those centres instead.
    /// </summary>
    [Conditional("DEVELOPER")]
    public void DrawCapsule(Vector3 lowPos, Vector3 highPos, float radius, Color color)
    {
        PushColor(color);
        DrawCapsule(lowPos, highPos, radius);
        PopColor();
    }

    /// <summary>Draws the part of a camera's view defined by a viewport rectangle, at the distance of a target.</summary>
    [Conditional("DEVELOPER")]
    public void DrawCameraFrustumCorners(Camera camera, Rect viewRect, Vector3 target, Color color)
    {
        // All four corners share this distance, so the polygon shows the view at the target's
        // range.
        var distance = Vector3.Distance(camera.Transform.Position, target);
        // The corners go around the rectangle in order; another order could make the outline cross
        // itself.
        DrawPolygon([GetCorner(0f, 0f), GetCorner(0f, 1f), GetCorner(1f, 1f), GetCorner(1f, 0f)], color);

        // The arguments select a corner, with 0 for the minimum and 1 for the maximum. A minimum
        // of 0.25 and a size of 0.5 turn 1 into 0.75.
        Vector3 GetCorner(float x, float y) =>
            camera.ViewportToWorld(new Vector3(viewRect.Min + viewRect.Size * new Vector2(x, y), distance));
    }
}
