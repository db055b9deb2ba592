using System.Diagnostics;
using System.Numerics;
using FleetEngine;

namespace XPlay;

/// <summary>
/// Draws outlines with lines, in a colour that can be changed for a while. A program that is made to be handed out drops
/// all calls that draw, arguments included.
/// </summary>
public abstract partial class DrawUtility
{
    public static Color defualtColor = Color.White;

    private readonly Stack<Color> colors = [];

    /// <summary>Lines for the present frame.</summary>
    public static GizmosDrawer G { get; } = new();

    /// <summary>Lines that stay for a moment.</summary>
    public static DebugDrawer D { get; } = new();

    public virtual Color color { get; set; } = defualtColor;

    /// <summary>White, as faint as the present colour.</summary>
    public Color outlineColor => Color.White with { A = color.A };

    /// <summary>How many lines a whole circle has.</summary>
    public int subdivide { get; set; } = 30;

    /// <summary>Fills polygons, if the drawer can.</summary>
    public bool fillPolygon { get; set; }

    /// <summary>Gives filled polygons an outline as well.</summary>
    public bool useFillPolygonOutline { get; set; } = true;

    /// <summary>Changes the colour until <see cref="PopColor"/>.</summary>
    public void PushColor(Color c)
    {
        colors.Push(color);
        color = c;
    }

    public void PopColor() => color = colors.TryPop(out var former) ? former : defualtColor;

    public void ClearColor()
    {
        colors.Clear();
        color = defualtColor;
    }

    [Conditional("DEVELOPER")]
    public abstract void DrawLine(Vector3 start, Vector3 end);

    [Conditional("DEVELOPER")]
    public virtual void FillPolygon(ReadOnlySpan<Vector3> vertices)
    {
    }

    /// <summary>For drawers that know spheres; these here don't.</summary>
    [Conditional("DEVELOPER")]
    public virtual void DrawSphere(float radius, Matrix4x4 matrix)
    {
    }
}
