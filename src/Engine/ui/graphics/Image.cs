using System.Numerics;

namespace FleetEngine;

public enum ImageKind
{
    /// <summary>Stretches the whole sprite to the rectangle.</summary>
    Simple,

    /// <summary>Keeps the size of the sprite's border and stretches the rest (nine-slice).</summary>
    Sliced,

    /// <summary>Repeats the sprite in its original size.</summary>
    Tiled,

    /// <summary>Shows only the part given by <see cref="Image.FillAmount"/>.</summary>
    Filled,
}

/// <summary>Displays a sprite, or a plain rectangle if there is none.</summary>
[Authored]
public class Image : Graphic, ILayoutElement
{
    private Sprite? sprite;
    private ImageKind kind;
    private FillKind fillKind = FillKind.Radial360;
    private int fillOrigin;
    private float fillAmount = 1f;
    private bool fillsClockwise = true;
    private bool keepsAspect;

    public Sprite? Sprite
    {
        get => Exists(sprite) ? sprite : null;
        set
        {
            if (sprite != value)
            {
                sprite = value;
                MarkAllDirty();
            }
        }
    }

    /// <summary>Sprite that a widget shows for its current state instead of <see cref="Sprite"/>.</summary>
    internal Sprite? StateSprite
    {
        get => Exists(field) ? field : null;
        set
        {
            if (field != value)
            {
                field = value;
                MarkAllDirty();
            }
        }
    }

    public ImageKind Kind
    {
        get => kind;
        set => Change(ref kind, value);
    }

    /// <summary>Direction in which a filled image grows.</summary>
    public FillKind FillKind
    {
        get => fillKind;
        set => Change(ref fillKind, value);
    }

    /// <summary>
    /// Where the filling starts: 0 left or bottom, 1 right or top. For radial kinds: 0 bottom, 1 right, 2 top, 3 left.
    /// </summary>
    public int FillOrigin
    {
        get => fillOrigin;
        set => Change(ref fillOrigin, value);
    }

    /// <summary>Visible fraction of a filled image, 0 to 1.</summary>
    public float FillAmount
    {
        get => fillAmount;
        set => Change(ref fillAmount, Maths.Clamp01(value));
    }

    public bool FillsClockwise
    {
        get => fillsClockwise;
        set => Change(ref fillsClockwise, value);
    }

    /// <summary>True to keep the sprite's aspect ratio. Only for simple images.</summary>
    public bool KeepsAspect
    {
        get => keepsAspect;
        set => Change(ref keepsAspect, value);
    }

    /// <summary>Minimum alpha of the sprite to receive pointer events. 0 uses the whole rectangle.</summary>
    public float AlphaHitThreshold { get; set; }

    public override Texture Texture => VisibleSprite?.Texture ?? base.Texture;

    /// <summary>Original size of the sprite in units.</summary>
    public Vector2 NativeSize => VisibleSprite is { } visibleSprite
        ? new Vector2(visibleSprite.Area.Width, visibleSprite.Area.Height) * (100f / visibleSprite.PixelsPerUnit)
        : UiRect.Size;

    /// <summary>Resizes the rectangle to the size of the sprite, keeping the position of the pivot.</summary>
    public void SetNativeSize()
    {
        UiRect.SetAnchors(UiRect.AnchorMin, UiRect.AnchorMin);
        UiRect.SizeDelta = NativeSize;
    }

    /// <summary>Returns the sprite's size as the preferred size. Images without a sprite have none.</summary>
    public LayoutSize Measure(int axis) =>
        VisibleSprite is null ? LayoutSize.None : new(0f, axis == 0 ? NativeSize.X : NativeSize.Y, -1f);

    protected override void FillMesh(UiMesh mesh)
    {
        Color32 tintColor = Color;
        var area = UiRect.Rect;
        if (VisibleSprite is not { } visibleSprite)
        {
            var white = new Vector4(GlyphAtlas.White, GlyphAtlas.White.X, GlyphAtlas.White.Y);
            ImageMesher.FillMesh(mesh, area, white, tintColor, kind == ImageKind.Filled ? FillSettings : null);
            return;
        }

        switch (kind)
        {
            case ImageKind.Sliced when visibleSprite.Border != default:
                ImageMesher.AddSliced(mesh, area, visibleSprite, tintColor);
                break;
            case ImageKind.Tiled:
                ImageMesher.AddTiled(mesh, area, visibleSprite, NativeSize, tintColor);
                break;
            default:
                var fittedArea = keepsAspect ? GetFittedArea(area, NativeSize) : area;
                ImageMesher.FillMesh(
                    mesh, fittedArea, visibleSprite.Uv, tintColor, kind == ImageKind.Filled ? FillSettings : null);
                break;
        }
    }

    protected override bool IsHit(Vector2 localPoint)
    {
        if (AlphaHitThreshold <= 0f || VisibleSprite is not { } visibleSprite || visibleSprite.Texture.Pixels.Length == 0)
        {
            return true;
        }

        var fraction = (localPoint - UiRect.Rect.Min) / Vector2.Max(UiRect.Size, Vector2.One);
        var x = visibleSprite.Area.X + Math.Clamp((int)(fraction.X * visibleSprite.Area.Width), 0, visibleSprite.Area.Width - 1);
        var y = visibleSprite.Area.Y + Math.Clamp(
            (int)(fraction.Y * visibleSprite.Area.Height), 0, visibleSprite.Area.Height - 1);
        return visibleSprite.Texture.Pixels[y * visibleSprite.Texture.Width + x].A >= AlphaHitThreshold * 255f;
    }

    private Sprite? VisibleSprite => StateSprite ?? Sprite;

    private FillSettings FillSettings => new(fillKind, fillOrigin, fillAmount, fillsClockwise);

    private static Rect GetFittedArea(Rect area, Vector2 size)
    {
        var scale = MathF.Min(area.Width / MathF.Max(size.X, 1f), area.Height / MathF.Max(size.Y, 1f));
        return new Rect(area.Center - size * scale / 2f, size * scale);
    }
}
