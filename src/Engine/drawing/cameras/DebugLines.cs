using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Lines for looking into the game: they lie over everything else that the main camera shows, for one frame or for a
/// while.
/// </summary>
public sealed class DebugLines
{
    private readonly List<(Vector3 Start, Vector3 End, Color Color, double Until)> lines = [];
    private Material? paint;
    private Color color = Color.White;

    internal DebugLines()
    {
    }

    /// <summary>The colour of lines that are given none: white at first.</summary>
    public static Color Color
    {
        get => DrawingSystem.Current.DebugLines.color;
        set => DrawingSystem.Current.DebugLines.color = value;
    }

    /// <summary>Shows a line in this frame.</summary>
    public static void Add(Vector3 start, Vector3 end) => Add(start, end, Color);

    /// <param name="seconds">Scaled time; 0 for this frame only.</param>
    public static void Add(Vector3 start, Vector3 end, Color color, float seconds = 0f) =>
        DrawingSystem.Current.DebugLines.lines.Add((start, end, color, Clock.Now + seconds));

    internal void Draw(Camera camera)
    {
        if (lines.Count == 0 || !camera.ShowsDebugShapes)
        {
            return;
        }

        if (paint is null)
        {
            paint = new Material(Shader.Find("Hidden/ShapeDrawer"), "Debug lines");
            paint.SetInt("_ZTest", 0);
        }

        foreach (var line in lines)
        {
            Immediate.Color = line.Color;
            Immediate.Add(line.Start);
            Immediate.Add(line.End);
        }

        Immediate.Draw(camera, ImmediateKind.Lines, paint);
    }

    /// <summary>Drops the lines whose time is over; called when all cameras have drawn.</summary>
    internal void Forget() => lines.RemoveAll(static line => line.Until <= Clock.Now);
}
