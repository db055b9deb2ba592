using System.Numerics;

namespace FleetEngine;

/// <summary>Displays a texture without a sprite, such as the output of a camera.</summary>
[Authored]
public class RawImage : Graphic
{
    private Texture? picture;
    private Vector4 uv = new(0f, 0f, 1f, 1f);
    private bool coversArea;

    /// <summary>Texture to display. Null shows a plain rectangle.</summary>
    public Texture? Picture
    {
        get => Exists(picture) ? picture : null;
        set
        {
            if (picture != value)
            {
                picture = value;
                MarkAllDirty();
            }
        }
    }

    /// <summary>Visible part of the texture: left, bottom, right, top.</summary>
    public Vector4 Uv
    {
        get => uv;
        set
        {
            uv = value;
            MarkVerticesDirty();
        }
    }

    /// <summary>True to keep the aspect ratio and crop the texture instead of stretching it.</summary>
    public bool CoversArea
    {
        get => coversArea;
        set
        {
            coversArea = value;
            MarkVerticesDirty();
        }
    }

    public override Texture Texture => Picture ?? BuiltInTextures.White;

    /// <summary>Resizes the rectangle to the size of the texture.</summary>
    public void SetNativeSize()
    {
        if (Picture is { } shown)
        {
            UiRect.SetAnchors(UiRect.AnchorMin, UiRect.AnchorMin);
            UiRect.SizeDelta = new Vector2(shown.Width, shown.Height);
        }
    }

    /// <summary>Size that determines the aspect ratio for <see cref="CoversArea"/>.</summary>
    protected virtual Vector2 PictureSize => new(Texture.Width, Texture.Height);

    protected override void FillMesh(UiMesh mesh) => mesh.AddQuad(UiRect.Rect, coversArea ? CropToArea() : uv, Color);

    private Vector4 CropToArea()
    {
        var (area, uvSize) = (UiRect.Rect.Size, new Vector2(uv.Z - uv.X, uv.W - uv.Y));
        var shape = area / Vector2.Max(uvSize * PictureSize, new Vector2(1e-3f));
        var cut = uvSize * (Vector2.One - shape / MathF.Max(MathF.Max(shape.X, shape.Y), 1e-6f)) / 2f;
        return uv + new Vector4(cut, -cut.X, -cut.Y);
    }
}
