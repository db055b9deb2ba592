/*
 * Lets subclasses draw lines anew on every frame without creating objects each time. LateUpdate
 * resets the counter, calls DrawAll, where the subclass calls DrawCircle and DrawLine, and then
 * hides the renderers left over. Renderers are kept in a list and reused in drawing order.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient.Gallery.Pages;

/// <summary>Base class for lines on the battlefield that are redrawn every frame.</summary>
internal abstract class BattlefieldLines : Component, FleetEngine.ILateUpdate
{
    private const int CircleSegments = 24;

    private readonly List<LineRenderer> lines = [];
    /// <summary>
    /// One place more than there are segments, because the last point repeats the first to close
    /// the circle.
    /// </summary>
    private readonly Vector3[] points = new Vector3[CircleSegments + 1];
    private readonly Material material = new(Shader.Find("Effect/Trail"));
    private int usedCount;

    public void LateUpdate()
    {
        usedCount = 0;
        DrawAll();
        Hide();
    }

    protected abstract void DrawAll();

    /// <summary>
    /// The renderers sit on child objects of their own and would stay visible with the last lines
    /// drawn.
    /// </summary>
    protected override void OnDisabled()
    {
        usedCount = 0;
        Hide();
    }

    protected void DrawCircle(Color color, float width, Vector3 center, float radius)
    {
        for (var i = 0; i <= CircleSegments; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / CircleSegments);
            points[i] = center + (new Vector3(cos, 0, sin) * radius);
        }

        DrawLine(color, width, points);
    }

    protected void DrawLine(Color color, float width, ReadOnlySpan<Vector3> path)
    {
        if (usedCount == lines.Count)
        {
            var newLine = new SceneObject("line", Transform).AddComponent<LineRenderer>();
            newLine.Material = material;
            lines.Add(newLine);
        }

        var line = lines[usedCount++];
        (line.StartColor, line.EndColor, line.StartWidth, line.EndWidth) = (color, color, width, width);
        line.PointCount = path.Length;
        line.SetPoints(path);
        line.Owner.Active = true;
    }

    private void Hide()
    {
        // After ten lines in the last frame and seven in this one, hides those at 7 to 9.
        for (var i = usedCount; i < lines.Count; i++)
        {
            lines[i].Owner.Active = false;
        }
    }
}
