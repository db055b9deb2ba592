using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Debug lines that are drawn on top of the main camera's image, for one frame or for a number of seconds.
/// </summary>
public sealed class DebugLines
{
    private readonly List<(Vector3 Start, Vector3 End, Color Color, double Until)> lines = [];
    private Material? material;
    private Color color = Color.White;

    internal DebugLines()
    {
    }

    /// <summary>Default colour of new lines.</summary>
    public static Color Color
    {
        get => DrawingSystem.Current.DebugLines.color;
        set => DrawingSystem.Current.DebugLines.color = value;
    }

    /// <summary>Draws a line in this frame.</summary>
    public static void Add(Vector3 start, Vector3 end) => Add(start, end, Color);

    /// <param name="seconds">Duration in scaled seconds. 0 for this frame only.</param>
    public static void Add(Vector3 start, Vector3 end, Color color, float seconds = 0f) =>
        DrawingSystem.Current.DebugLines.lines.Add((start, end, color, Clock.Now + seconds));

    internal void Draw(Camera camera)
    {
        if (lines.Count == 0 || !camera.ShowsDebugShapes)
        {
            return;
        }

        if (material is null)
        {
            material = new Material(Shader.Find("Hidden/ShapeDrawer"), "Debug lines");
            material.SetInt("_ZTest", 0);
        }

        foreach (var line in lines)
        {
            ImmediateDrawing.Color = line.Color;
            ImmediateDrawing.Add(line.Start);
            ImmediateDrawing.Add(line.End);
        }

        ImmediateDrawing.Draw(camera, ImmediatePrimitive.Lines, material);
    }

    /// <summary>Removes expired lines. Called after all cameras have drawn.</summary>
    internal void RemoveExpired() => lines.RemoveAll(static line => line.Until <= Clock.Now);
}
