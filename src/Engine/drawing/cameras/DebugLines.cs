using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Lines for looking into the game: the main camera shows them over everything else, for one frame or for a while.
/// </summary>
public sealed class DebugLines
{
    private readonly List<(Vector3 Start, Vector3 End, Color Color, double Until)> lines = [];
    private Material? paint;

    internal DebugLines()
    {
    }

    /// <summary>Shows a white line in this frame.</summary>
    public static void Add(Vector3 start, Vector3 end) => Add(start, end, Color.White);

    /// <param name="seconds">Scaled time; 0 for this frame only.</param>
    public static void Add(Vector3 start, Vector3 end, Color color, float seconds = 0f) =>
        DrawingSystem.Current.DebugLines.lines.Add((start, end, color, Clock.Now + seconds));

    internal void Draw(Camera camera)
    {
        if (lines.Count == 0 || camera != Camera.Main)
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
