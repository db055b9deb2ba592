/*
 * Draws a sprite as one textured quad of two triangles. Area converts the sprite's pixel size and
 * pivot to local units, and both Bounds and Draw start from it, so the reported box matches the
 * drawn corners. Without an existing sprite, Draw adds nothing and Bounds shrinks to the object's
 * origin.
 */
using System.Numerics;

namespace FleetEngine;

/// <summary>Draws a sprite in the world, in the xy plane of its object. Visible from both sides.</summary>
[Authored]
public sealed class SpriteRenderer : Renderer
{
    /// <summary>
    /// Corner numbers are bit pairs, as in the loop in Draw: bit 0 is right, bit 1 is top. Both
    /// triangles share the diagonal from 1 to 2.
    /// </summary>
    private static readonly int[] quadIndices = [0, 1, 2, 2, 1, 3];

    public Sprite? Sprite { get; set; }

    public Color Color { get; set; } = Color.White;

    public override Bounds Bounds
    {
        get
        {
            var (min, size) = Area;
            return Bounds.FromCorners(new Vector3(min, 0), new Vector3(min + size, 0))
                .Transformed(Transform.LocalToWorld);
        }
    }

    private (Vector2 Min, Vector2 Size) Area
    {
        get
        {
            if (!Exists(Sprite))
            {
                return default;
            }

            // A 200 x 100 pixel sprite at 100 pixels per unit with pivot (0.5, 0.5) gives size (2,
            // 1) and minimum (-1, -0.5).
            var size = new Vector2(Sprite.Area.Width, Sprite.Area.Height) / Sprite.PixelsPerUnit;
            return (-Sprite.Pivot * size, size);
        }
    }

    protected override void Draw(DrawList drawList)
    {
        if (!Exists(Sprite))
        {
            return;
        }

        var (min, size) = Area;
        var uv = Sprite.Uv;
        var color = (Color32)Color;
        var item = CreateItem(SharedMaterial ?? BuiltInMaterials.Flat, Transform.LocalToWorld);
        item.Texture = Sprite.Texture;
        drawList.Add(item, 4, 6, out var vertices, out var indices);
        for (var i = 0; i < 4; i++)
        {
            int right = i & 1, top = i >> 1;
            var position = min + size * new Vector2(right, top);
            vertices[i] = new DynamicVertex(Transform.TransformPoint(new Vector3(position, 0)), color,
                new Vector4(right == 1 ? uv.Z : uv.X, top == 1 ? uv.W : uv.Y, 0, 0));
        }

        quadIndices.CopyTo(indices);
    }
}
