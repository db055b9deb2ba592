using System.Numerics;

namespace FleetEngine;

/// <summary>Shows a texture, such as what a camera draws, without a sprite around it.</summary>
[Authored]
public class RawImage : Graphic
{
    private Texture? picture;
    private Vector4 uv = new(0f, 0f, 1f, 1f);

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

    protected override void Fill(UiMesh mesh) => mesh.AddQuad(UiRect.Rect, uv, Color);
}
