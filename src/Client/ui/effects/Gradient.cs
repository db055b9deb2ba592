/*
 * Recolours the vertices of a graphic by their position along one axis. ModifyMesh measures the
 * extent of the mesh in a first pass, then samples EffectGradient for each vertex in a second pass
 * and combines the result with the existing vertex colour through BlendColor. Assigning a
 * property, or enabling or disabling the component, marks the graphic's vertices dirty, so that
 * its mesh is rebuilt with the current settings.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Colours the graphic on the same object with a gradient.</summary>
public sealed class Gradient : Component, IMeshModifier
{
    /// <summary>Direction of the gradient.</summary>
    public enum Type
    {
        Horizontal = 0,
        Vertical = 1,
    }

    /// <summary>How the gradient is combined with the graphic's own colours.</summary>
    public enum Blend
    {
        Override = 0,
        Add = 1,
        Multiply = 2,
    }

    [Authored]
    public Type GradientType
    {
        get;
        set => Change(ref field, value);
    }

    [Authored]
    public Blend BlendMode
    {
        get;
        set => Change(ref field, value);
    } = Blend.Multiply;

    /// <summary>Shifts the gradient, as a fraction of its length.</summary>
    [Authored]
    public float Offset
    {
        get;
        set => Change(ref field, value);
    }

    [Authored]
    public FleetEngine.Gradient EffectGradient
    {
        get;
        set => Change(ref field, value);
    } = new(Color.Black, Color.White);

    public void ModifyMesh(UiMesh mesh)
    {
        if (mesh.Count == 0 || GradientType is not (Type.Horizontal or Type.Vertical))
        {
            return;
        }

        var (min, max) = (float.MaxValue, float.MinValue);
        foreach (ref readonly var vertex in mesh.Vertices)
        {
            min = MathF.Min(min, GetPositionAlongAxis(vertex.Position));
            max = MathF.Max(max, GetPositionAlongAxis(vertex.Position));
        }

        // A graphic without size gets the start colour.
        var scale = max > min ? 1f / (max - min) : 0f;
        foreach (ref var vertex in mesh.Vertices)
        {
            // With positions from 100 to 300, scale is 0.005, so a vertex at 150 gets 0.25, and an
            // Offset of 0.25 moves it back to 0. A nonzero Offset can push the fraction outside 0
            // to 1; it isn't clamped here.
            var fraction = (GetPositionAlongAxis(vertex.Position) - min) * scale - Offset;
            vertex.Color = BlendColor(vertex.Color, EffectGradient.Evaluate(fraction));
        }
    }

    /// <summary>
    /// Alpha is combined like the other channels, so Override also replaces the graphic's own
    /// alpha. Sums aren't limited to 1 here.
    /// </summary>
    public Color BlendColor(Color colorA, Color colorB) => BlendMode switch
    {
        Blend.Add => new Color(colorA.R + colorB.R, colorA.G + colorB.G, colorA.B + colorB.B, colorA.A + colorB.A),
        Blend.Multiply => new Color(
            colorA.R * colorB.R, colorA.G * colorB.G, colorA.B * colorB.B, colorA.A * colorB.A),
        _ => colorB,
    };

    protected override void OnEnabled() => Redraw();

    protected override void OnDisabled() => Redraw();

    private float GetPositionAlongAxis(Vector3 position) => GradientType == Type.Horizontal ? position.X : position.Y;

    private void Change<T>(ref T field, T value)
    {
        field = value;
        Redraw();
    }

    private void Redraw() => GetComponent<Graphic>()?.MarkVerticesDirty();
}
