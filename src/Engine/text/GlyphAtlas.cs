using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace FleetEngine;

/// <summary>
/// Texture coordinates of a glyph in the atlas, and its rectangle in pixels relative to the glyph's origin, y up. Includes
/// a transparent border of one pixel, which smooths the edges of rotated text.
/// </summary>
internal readonly record struct AtlasGlyph(Vector4 Uv, Rect Area)
{
    /// <summary>
    /// Removes the transparent border, which text aligned to screen pixels doesn't need. Saves a third of the pixels to
    /// draw.
    /// </summary>
    /// <param name="border">Use <see cref="GlyphAtlas.Edge"/>.</param>
    public AtlasGlyph WithoutBorder(in Vector4 border) => Area.Width == 0f
        ? this
        : new AtlasGlyph(Uv + border, new Rect(Area.X + 1f, Area.Y + 1f, Area.Width - 2f, Area.Height - 2f));
}

/// <summary>
/// Texture atlas of all glyphs in use, each rendered on first use at its exact size on the screen. Contains a transparent
/// corner at the lower left and a solid spot (<see cref="White"/>), so that text and plain rectangles can be drawn in one
/// call. When full, it grows up to a limit and is then cleared; texts detect this through <see cref="Version"/>.
/// </summary>
internal sealed class GlyphAtlas
{
    private const int InitialSize = 1024;
    private const int MaxSize = 4096;

    /// <summary>
    /// Centre of the white spot, as a fraction of the initial texture size. Stays the same when the atlas grows.
    /// </summary>
    private const float WhitePosition = 2f / InitialSize;

    /// <summary>First row for glyphs, above the white spot. The same for every size of the atlas.</summary>
    private const int FirstShelfRow = 16;

    /// <summary>Transparent pixels between glyphs. One of them belongs to the glyph's own border.</summary>
    private const int GlyphSpacing = 2;

    private readonly Dictionary<ulong, AtlasGlyph> atlasGlyphs = [];
    private readonly List<(int Bottom, int Height, int Used)> shelves = [];
    private byte[] glyphPixels = [];
    private byte[] flippedPixels = [];
    private Material? material;
    private int nextShelfBottom = FirstShelfRow;

    /// <summary>Texture with all glyphs. Replaced by a new one when the atlas grows.</summary>
    public CoverageTexture Texture { get; private set; } = CreateTexture(InitialSize);

    /// <summary>Material for text outside canvases: the standard UI shader with the atlas as its texture.</summary>
    public Material Material
    {
        get
        {
            material ??= new Material(Shader.Find("UI/Default"), "Text");
            material.MainTexture = Texture;
            return material;
        }
    }

    /// <summary>Texture coordinates of the white spot.</summary>
    public static Vector2 White => new(WhitePosition);

    /// <summary>Changes whenever glyphs have moved within the texture. Texts must then be meshed again.</summary>
    public int Version { get; private set; }

    /// <summary>Offset to texture coordinates that removes the one-pixel border of a glyph.</summary>
    public Vector4 Edge { get; private set; } = new Vector4(1f, 1f, -1f, -1f) / InitialSize;

    /// <summary>
    /// Converts a font size to sixteenths of a pixel. Rounding avoids separate entries for almost equal sizes.
    /// </summary>
    public static int QuantizeSize(float pixelsPerEm) => (int)MathF.Round(pixelsPerEm * 16f);

    /// <param name="size">Size on the screen, from <see cref="QuantizeSize"/>.</param>
    /// <param name="subpixelOffset">Subpixel offset to the right, in quarters of a pixel.</param>
    /// <returns>Valid until the next call.</returns>
    public ref readonly AtlasGlyph GetGlyph(Font font, in FontGlyph glyph, int size, int subpixelOffset)
    {
        var key = GetKey(glyph, size, subpixelOffset);
        ref var atlasGlyph = ref CollectionsMarshal.GetValueRefOrNullRef(atlasGlyphs, key);
        if (Unsafe.IsNullRef(ref atlasGlyph))
        {
            atlasGlyphs[key] = AddGlyph(font.GetFace(glyph), glyph, size / 16f, subpixelOffset / 4f);
            atlasGlyph = ref CollectionsMarshal.GetValueRefOrNullRef(atlasGlyphs, key);
        }

        return ref atlasGlyph;
    }

    /// <summary>Bits, from lowest to highest: 16 glyph, 2 subpixel offset, 1 thickened, 24 size, then the face.</summary>
    private static ulong GetKey(in FontGlyph glyph, int size, int subpixelOffset) =>
        (ulong)glyph.FaceId << 43 | (ulong)size << 19 | (glyph.IsThickened ? 1UL << 18 : 0UL)
        | (ulong)subpixelOffset << 16 | glyph.Index;

    private AtlasGlyph AddGlyph(FontFace? face, in FontGlyph glyph, float pixelsPerEm, float subpixelOffset)
    {
        var thickening = glyph.IsThickened ? Math.Max(1, (int)MathF.Round(pixelsPerEm * FontMetrics.Thickening)) : 0;
        var box = face?.GetGlyphBox(glyph.Index, pixelsPerEm, subpixelOffset) ?? GetPlaceholderBox(pixelsPerEm);
        if (box.Width <= 0 || box.Height <= 0)
        {
            return default;
        }

        var (width, height) = (box.Width + thickening, box.Height);
        var position = AllocateSpace(width + GlyphSpacing, height + GlyphSpacing);
        glyphPixels = glyphPixels.Length < width * height ? new byte[width * height * 2] : glyphPixels;
        var pixels = glyphPixels.AsSpan(0, width * height);
        pixels.Clear();
        if (face is not null)
        {
            face.RenderGlyph(glyph.Index, pixelsPerEm, subpixelOffset, pixels, box.Width, box.Height, width);
            MakeBold(pixels, width, thickening);
        }
        else
        {
            DrawFrame(pixels, width, height);
        }

        CopyToTexture(pixels, position, width, height);
        return new AtlasGlyph(
            new Vector4(position.X - 1, position.Y - 1, position.X + width + 1, position.Y + height + 1) / Texture.Width,
            new Rect(box.X - 1, -box.Y - box.Height - 1, width + 2, height + 2));
    }

    /// <summary>
    /// Copies a rendered glyph into the texture. Glyphs are rendered from top to bottom, but textures start with the
    /// bottom row.
    /// </summary>
    private void CopyToTexture(ReadOnlySpan<byte> source, (int X, int Y) position, int width, int height)
    {
        flippedPixels = flippedPixels.Length < source.Length ? new byte[source.Length * 2] : flippedPixels;
        for (var y = 0; y < height; y++)
        {
            source.Slice((height - 1 - y) * width, width).CopyTo(flippedPixels.AsSpan(y * width));
        }

        Texture.Write(new PixelArea(position.X, position.Y, width, height), flippedPixels);
    }

    /// <summary>Finds space for a glyph on a shelf (row) of similar height, or starts a new shelf.</summary>
    private (int X, int Y) AllocateSpace(int width, int height)
    {
        for (var i = 0; i < shelves.Count; i++)
        {
            var (bottom, shelfHeight, usedWidth) = shelves[i];
            if (shelfHeight >= height && shelfHeight <= height + height / 4 + 2 && usedWidth + width <= Texture.Width)
            {
                shelves[i] = (bottom, shelfHeight, usedWidth + width);
                return (usedWidth, bottom);
            }
        }

        if (nextShelfBottom + height > Texture.Height)
        {
            GrowOrClear();
        }

        shelves.Add((nextShelfBottom, height, GlyphSpacing + width));
        nextShelfBottom += height;
        return (GlyphSpacing, nextShelfBottom - height);
    }

    /// <summary>
    /// Doubles the texture and keeps the glyphs' positions. At the maximum size, clears the atlas instead.
    /// </summary>
    private void GrowOrClear()
    {
        Version++;
        var oldTexture = Texture;
        Texture = CreateTexture(Math.Min(oldTexture.Width * 2, MaxSize));
        Edge = new Vector4(1f, 1f, -1f, -1f) / Texture.Width;
        if (Texture.Width > oldTexture.Width)
        {
            var copiedArea = new PixelArea(0, FirstShelfRow, oldTexture.Width, oldTexture.Height - FirstShelfRow);
            Texture.Write(copiedArea, oldTexture.Coverage[(FirstShelfRow * oldTexture.Width)..]);
            foreach (var (key, atlasGlyph) in atlasGlyphs.ToArray())
            {
                atlasGlyphs[key] = atlasGlyph with { Uv = atlasGlyph.Uv / 2f };
            }
        }
        else
        {
            atlasGlyphs.Clear();
            shelves.Clear();
            nextShelfBottom = FirstShelfRow;
        }

        EngineObject.Destroy(oldTexture);
    }

    /// <summary>Creates a transparent texture with the white spot.</summary>
    private static CoverageTexture CreateTexture(int size)
    {
        var texture = new CoverageTexture(size, size, "Glyphs");
        var center = (int)(WhitePosition * size);
        Span<byte> whitePixels = stackalloc byte[center * center];
        whitePixels.Fill(255);
        texture.Write(new PixelArea(center / 2, center / 2, center, center), whitePixels);
        return texture;
    }

    private static (int X, int Y, int Width, int Height) GetPlaceholderBox(float pixelsPerEm)
    {
        var (width, height) = ((int)(pixelsPerEm * FontMetrics.BoxAdvance * 0.8f), (int)(pixelsPerEm * 0.75f));
        return (Math.Max(1, width / 10), -height, Math.Max(3, width), Math.Max(3, height));
    }

    private static void DrawFrame(Span<byte> target, int width, int height)
    {
        for (var y = 0; y < height; y++)
        {
            for (var x = 0; x < width; x++)
            {
                target[y * width + x] = x == 0 || y == 0 || x == width - 1 || y == height - 1 ? (byte)255 : (byte)0;
            }
        }
    }

    /// <summary>Makes a regular glyph bold: spreads every pixel to the right.</summary>
    private static void MakeBold(Span<byte> target, int width, int thickness)
    {
        for (var row = 0; thickness > 0 && row < target.Length; row += width)
        {
            for (var x = width - 1; x > 0; x--)
            {
                for (var left = Math.Max(0, x - thickness); left < x; left++)
                {
                    target[row + x] = Math.Max(target[row + x], target[row + left]);
                }
            }
        }
    }
}
