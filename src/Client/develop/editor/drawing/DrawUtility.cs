using System.Diagnostics;
using System.Numerics;
using FleetEngine;

namespace XPlay;

/// <summary>
/// Base class for drawing shapes with lines, with a stack of colours. Release builds remove all calls to the drawing
/// methods, including the evaluation of their arguments.
/// </summary>
public abstract partial class DrawUtility
{
    public static Color defualtColor = Color.White;

    private readonly Stack<Color> colors = [];

    /// <summary>Draws lines for the current frame.</summary>
    public static GizmosDrawer G { get; } = new();

    /// <summary>Draws lines that stay visible for some time.</summary>
    public static DebugDrawer D { get; } = new();

    public virtual Color color { get; set; } = defualtColor;

    /// <summary>Colour for outlines: white with the alpha of the current colour.</summary>
    public Color outlineColor => Color.White with { A = color.A };

    /// <summary>Number of segments per circle.</summary>
    public int subdivide { get; set; } = 30;

    /// <summary>True to fill polygons, if the subclass supports it.</summary>
    public bool fillPolygon { get; set; }

    /// <summary>True to draw the outline of filled polygons too.</summary>
    public bool useFillPolygonOutline { get; set; } = true;

    /// <summary>Sets the colour until <see cref="PopColor"/> is called.</summary>
    public void PushColor(Color c)
    {
        colors.Push(color);
        color = c;
    }

    public void PopColor() => color = colors.TryPop(out var previousColor) ? previousColor : defualtColor;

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

    /// <summary>Does nothing; for subclasses that can draw spheres.</summary>
    [Conditional("DEVELOPER")]
    public virtual void DrawSphere(float radius, Matrix4x4 matrix)
    {
    }
}
