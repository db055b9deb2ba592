using System.Numerics;

namespace FleetEngine;

/// <summary>Shows a texture, such as what a camera draws, without a sprite around it.</summary>
[Authored]
public class RawImage : Graphic
{
    private Texture? picture;
    private Vector4 uv = new(0f, 0f, 1f, 1f);
    private bool coversArea;

    /// <summary>None shows a plain area.</summary>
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

    /// <summary>The part of the texture that is shown: left, bottom, right, top.</summary>
    public Vector4 Uv
    {
        get => uv;
        set
        {
            uv = value;
            MarkVerticesDirty();
        }
    }

    /// <summary>Keeps the picture's proportions and shows its middle, instead of stretching it.</summary>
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

    /// <summary>Makes the rectangle as large as the texture.</summary>
    public void SetNativeSize()
    {
        if (Picture is { } shown)
        {
            UiRect.SetAnchors(UiRect.AnchorMin, UiRect.AnchorMin);
            UiRect.SizeDelta = new Vector2(shown.Width, shown.Height);
        }
    }

    /// <summary>What <see cref="CoversArea"/> takes the proportions from.</summary>
    protected virtual Vector2 PictureSize => new(Texture.Width, Texture.Height);

    protected override void Fill(UiMesh mesh) => mesh.AddQuad(UiRect.Rect, coversArea ? CutToArea() : uv, Color);

    private Vector4 CutToArea()
    {
        var (area, part) = (UiRect.Rect.Size, new Vector2(uv.Z - uv.X, uv.W - uv.Y));
        var shape = area / Vector2.Max(part * PictureSize, new Vector2(1e-3f));
        var cut = part * (Vector2.One - shape / MathF.Max(MathF.Max(shape.X, shape.Y), 1e-6f)) / 2f;
        return uv + new Vector4(cut, -cut.X, -cut.Y);
    }
}
