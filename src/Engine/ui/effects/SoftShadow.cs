using System.Numerics;

namespace FleetEngine;

/// <summary>Draws a soft shadow or glow behind a graphic.</summary>
[Authored]
public class SoftShadow : MeshEffect
{
    private const int Rings = 3;
    private const int CopiesInRing = 8;

    private Color color = new(0f, 0f, 0f, 0.75f);
    private Vector2 offset = new(0f, -4f);
    private float size = 12f;
    private float solidFraction;

    public Color Color
    {
        get => color;
        set => Change(ref color, value);
    }

    public Vector2 Offset
    {
        get => offset;
        set => Change(ref offset, value);
    }

    /// <summary>Distance that the shadow extends beyond the graphic.</summary>
    public float Size
    {
        get => size;
        set => Change(ref size, value);
    }

    /// <summary>Fraction of the size that is fully opaque, 0 to 1.</summary>
    public float Spread
    {
        get => solidFraction;
        set => Change(ref solidFraction, Maths.Clamp01(value));
    }

    protected override void ModifyVertices(List<Vertex> source, List<Vertex> result)
    {
        for (var ring = Rings; ring > 0; ring--)
        {
            // The copies overlap, so each needs only a low alpha.
            var fraction = ring / (float)Rings;
            var strength = Maths.Lerp((1f - fraction) * 0.35f + 0.06f, 1f, solidFraction);
            for (var i = 0; i < CopiesInRing; i++)
            {
                var (sin, cos) = MathF.SinCos((i + ring * 0.5f) * MathF.Tau / CopiesInRing);
                var position = offset + new Vector2(cos, sin) * (size * fraction);
                AddCopy(source, result, position, color with { A = color.A * strength });
            }
        }

        result.AddRange(source);
    }
}
