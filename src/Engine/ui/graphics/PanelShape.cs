using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Panel background with cut corners and a thin border. Drawn as an anti-aliased mesh, so it is sharp at any size and can
/// be combined with texts in one draw call.
/// </summary>
[Authored]
public sealed class PanelShape : Graphic
{
    /// <summary>Distance that the shadow extends beyond the panel.</summary>
    private const float ShadowSize = 44f;

    private static readonly Vector2 shadowOffset = new(0f, -12f);

    private Vector4 cuts;
    private Color borderColor = Color.Clear;
    private float borderWidth = 2f;
    private Color? lowerColor;
    private Color shadowColor = Color.Clear;
    private float meshedScale;

    /// <summary>Size of the cut corners: lower left, upper left, upper right, lower right.</summary>
    public Vector4 Cuts
    {
        get => cuts;
        set => Change(ref cuts, value);
    }

    public Color Border
    {
        get => borderColor;
        set => Change(ref borderColor, value);
    }

    public float BorderWidth
    {
        get => borderWidth;
        set => Change(ref borderWidth, value);
    }

    /// <summary>Colour at the lower edge of a vertical gradient. Null for a single colour.</summary>
    public Color? LowerColor
    {
        get => lowerColor;
        set => Change(ref lowerColor, value);
    }

    /// <summary>Colour of the shadow next to the panel. Transparent for none.</summary>
    public Color Shadow
    {
        get => shadowColor;
        set => Change(ref shadowColor, value);
    }

    private protected override bool IsOutdated => meshedScale != (Canvas?.PixelsPerUnit ?? 1f);

    protected override void FillMesh(UiMesh mesh)
    {
        meshedScale = Canvas?.PixelsPerUnit ?? 1f;
        var area = UiRect.Rect;
        var available = MathF.Min(area.Width, area.Height) / 2f;
        Span<Vector2> outline = stackalloc Vector2[8];
        var count = Outline(outline, area, Vector4.Min(cuts, new Vector4(available)));
        if (available <= 0f)
        {
            return;
        }

        var painter = new PolygonPainter(mesh, outline[..count], 1f / meshedScale);
        if (shadowColor.A > 0f)
        {
            painter.AddGlow(shadowColor, ShadowSize, shadowOffset);
        }

        painter.AddGradientFill(area, lowerColor ?? Color, Color);
        if (borderColor.A > 0f && borderWidth > 0f)
        {
            painter.Stroke(borderColor, MathF.Max(borderWidth, 1f / meshedScale));
        }
    }

    /// <summary>Creates the outline clockwise from the lower left corner. Cut corners have two vertices.</summary>
    private static int Outline(Span<Vector2> outline, Rect area, Vector4 cuts)
    {
        var count = 0;
        AddCorner(outline, ref count, area.Min, cuts.X, Vector2.UnitX, Vector2.UnitY);
        AddCorner(outline, ref count, new Vector2(area.X, area.Max.Y), cuts.Y, -Vector2.UnitY, Vector2.UnitX);
        AddCorner(outline, ref count, area.Max, cuts.Z, -Vector2.UnitX, -Vector2.UnitY);
        AddCorner(outline, ref count, new Vector2(area.Max.X, area.Y), cuts.W, Vector2.UnitY, -Vector2.UnitX);
        return count;

        static void AddCorner(Span<Vector2> outline, ref int count, Vector2 corner, float cut, Vector2 from, Vector2 to)
        {
            outline[count++] = corner + from * cut;
            if (cut > 0f)
            {
                outline[count++] = corner + to * cut;
            }
        }
    }
}
