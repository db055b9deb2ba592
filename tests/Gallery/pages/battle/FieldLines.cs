/*
 * Draws a changing set of lines from a growing pool of renderers. A subclass overrides DrawAll and
 * calls Draw or DrawCircle from there; the first call in a frame takes the first renderer, the
 * next call the second.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient.Gallery.Pages;

/// <summary>Base class for lines on the battlefield that are redrawn every frame.</summary>
internal abstract class FieldLines : Component, FleetEngine.ILateUpdate
{
    private const int Corners = 24;

    private readonly List<LineRenderer> lines = [];
    private readonly Vector3[] points = new Vector3[Corners + 1];
    private readonly Material material = new(Shader.Find("Effect/Trail"));
    private int used;

    public void LateUpdate()
    {
        // Has to come before DrawAll, or the lines would be added behind those of the last frame
        // and the pool would grow on every frame.
        used = 0;
        DrawAll();
        Hide();
    }

    protected abstract void DrawAll();

    protected override void OnDisabled()
    {
        used = 0;
        Hide();
    }

    protected void DrawCircle(Color color, float width, Vector3 middle, float radius)
    {
        for (var i = 0; i <= Corners; i++)
        {
            // Step 6 of 24 is a quarter turn, which puts the point at the radius along z.
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / Corners);
            points[i] = middle + (new Vector3(cos, 0, sin) * radius);
        }

        Draw(color, width, points);
    }

    protected void Draw(Color color, float width, ReadOnlySpan<Vector3> way)
    {
        if (used == lines.Count)
        {
            var added = new SceneObject("line", Transform).AddComponent<LineRenderer>();
            added.Material = material;
            lines.Add(added);
        }

        var line = lines[used++];
        (line.StartColor, line.EndColor, line.StartWidth, line.EndWidth) = (color, color, width, width);
        line.PointCount = way.Length;
        line.SetPoints(way);
        // The renderer may have been hidden in an earlier frame, when fewer lines were needed.
        line.Owner.Active = true;
    }

    private void Hide()
    {
        for (var i = used; i < lines.Count; i++)
        {
            lines[i].Owner.Active = false;
        }
    }
}
