using System.Numerics;

namespace FleetEngine;

/// <summary>
/// A plain area with cut corners and a thin border, sharp at every size: it is drawn as a mesh with edges softened by
/// one pixel, and together with the texts around it.
/// </summary>
[Authored]
public sealed class PanelShape : Graphic
{
    private Vector4 cuts;
    private Color border = Color.Clear;
    private float borderWidth = 2f;
    private Color? lower;
    private Color shadow = Color.Clear;
    private float shadowSize = 44f;
    private Vector2 shadowOffset = new(0f, -12f);
    private float filledScale;

    /// <summary>How much of each corner is cut off: lower left, upper left, upper right, lower right.</summary>
    public Vector4 Cuts
    {
        get => cuts;
        set => Change(ref cuts, value);
    }

    public Color Border
    {
        get => border;
        set => Change(ref border, value);
    }

    public float BorderWidth
    {
        get => borderWidth;
        set => Change(ref borderWidth, value);
    }

    /// <summary>The colour at the lower edge; none for one colour throughout.</summary>
    public Color? LowerColor
    {
        get => lower;
        set => Change(ref lower, value);
    }

    /// <summary>What lies around it, as it is at the area's edge; none when clear.</summary>
    public Color Shadow
    {
        get => shadow;
        set => Change(ref shadow, value);
    }

    /// <summary>How far the shadow reaches.</summary>
    public float ShadowSize
    {
        get => shadowSize;
        set => Change(ref shadowSize, value);
    }

    public Vector2 ShadowOffset
    {
        get => shadowOffset;
        set => Change(ref shadowOffset, value);
    }

    private protected override bool IsOutdated => filledScale != (Canvas?.PixelsPerUnit ?? 1f);

    protected override void Fill(UiMesh mesh)
    {
        filledScale = Canvas?.PixelsPerUnit ?? 1f;
        var area = UiRect.Rect;
        var room = MathF.Min(area.Width, area.Height) / 2f;
        Span<Vector2> outline = stackalloc Vector2[8];
        var count = Outline(outline, area, Vector4.Min(cuts, new Vector4(room)));
        if (room <= 0f)
        {
            return;
        }

        var painter = new OutlinePainter(mesh, outline[..count], 1f / filledScale);
        if (shadow.A > 0f)
        {
            painter.Glow(shadow, shadowSize, shadowOffset);
        }

        painter.Fill(area, lower ?? Color, Color);
        if (border.A > 0f && borderWidth > 0f)
        {
            painter.Stroke(border, MathF.Max(borderWidth, 1f / filledScale));
        }
    }

    /// <summary>Clockwise from the lower left corner; a corner that is not cut is one point.</summary>
    private static int Outline(Span<Vector2> outline, Rect area, Vector4 cuts)
    {
        var count = 0;
        Add(outline, ref count, area.Min, cuts.X, Vector2.UnitX, Vector2.UnitY);
        Add(outline, ref count, new Vector2(area.X, area.Max.Y), cuts.Y, -Vector2.UnitY, Vector2.UnitX);
        Add(outline, ref count, area.Max, cuts.Z, -Vector2.UnitX, -Vector2.UnitY);
        Add(outline, ref count, new Vector2(area.Max.X, area.Y), cuts.W, Vector2.UnitY, -Vector2.UnitX);
        return count;

        static void Add(Span<Vector2> outline, ref int count, Vector2 corner, float cut, Vector2 from, Vector2 to)
        {
            outline[count++] = corner + from * cut;
            if (cut > 0f)
            {
                outline[count++] = corner + to * cut;
            }
        }
    }
}
