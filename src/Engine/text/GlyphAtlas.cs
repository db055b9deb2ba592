using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace FleetEngine;

/// <summary>
/// Texture coordinates of a glyph in the atlas, and its rectangle in pixels relative to the glyph's origin, y up. Includes
/// a transparent border of one pixel, which smooths the edges of rotated text.
/// </summary>
internal readonly record struct GlyphPicture(Vector4 Uv, Rect Area)
{
    /// <summary>
    /// Removes the transparent border, which text aligned to screen pixels doesn't need. Saves a third of the pixels to
    /// draw.
    /// </summary>
    /// <param name="edge">Use <see cref="GlyphAtlas.Edge"/>.</param>
    public GlyphPicture WithoutEdge(in Vector4 edge) => Area.Width == 0f
        ? this
        : new GlyphPicture(Uv + edge, new Rect(Area.X + 1f, Area.Y + 1f, Area.Width - 2f, Area.Height - 2f));
}

/// <summary>
/// Texture atlas of all glyphs in use, each rendered on first use at its exact size on the screen. Contains a transparent
/// corner at the lower left and a solid spot (<see cref="White"/>), so that text and plain rectangles can be drawn in one
/// call. When full, it grows up to a limit and is then cleared; texts detect this through <see cref="Version"/>.
/// </summary>
internal sealed class GlyphAtlas
{
    private const int FirstSide = 1024;
    private const int LargestSide = 4096;

    /// <summary>
    /// Centre of the white spot, as a fraction of the initial texture size. Stays the same when the atlas grows.
    /// </summary>
    private const float WhitePlace = 2f / FirstSide;

    /// <summary>First row for glyphs, above the white spot. The same for every size of the atlas.</summary>
    private const int FirstShelf = 16;

    /// <summary>Transparent pixels between glyphs. One of them belongs to the glyph's own border.</summary>
    private const int Gap = 2;

    private readonly Dictionary<ulong, GlyphPicture> pictures = [];
    private readonly List<(int Bottom, int Height, int Used)> shelves = [];
    private byte[] drawn = [];
    private byte[] rows = [];
    private Material? material;
    private int top = FirstShelf;

    /// <summary>Texture with all glyphs. Replaced by a new one when the atlas grows.</summary>
    public CoverageTexture Texture { get; private set; } = NewTexture(FirstSide);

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
    public static Vector2 White => new(WhitePlace);

    /// <summary>Changes whenever glyphs have moved within the texture. Texts must then be meshed again.</summary>
    public int Version { get; private set; }

    /// <summary>Offset to texture coordinates that removes the one-pixel border of a glyph.</summary>
    public Vector4 Edge { get; private set; } = new Vector4(1f, 1f, -1f, -1f) / FirstSide;

    /// <summary>
    /// Converts a font size to sixteenths of a pixel. Rounding avoids separate entries for almost equal sizes.
    /// </summary>
    public static int SizeOf(float pixelsPerEm) => (int)MathF.Round(pixelsPerEm * 16f);

    /// <param name="size">Size on the screen, from <see cref="SizeOf"/>.</param>
    /// <param name="shift">Subpixel offset to the right, in quarters of a pixel.</param>
    /// <returns>Valid until the next call.</returns>
    public ref readonly GlyphPicture Find(Font font, in FontGlyph glyph, int size, int shift)
    {
        var key = KeyOf(glyph, size, shift);
        ref var picture = ref CollectionsMarshal.GetValueRefOrNullRef(pictures, key);
        if (Unsafe.IsNullRef(ref picture))
        {
            pictures[key] = Draw(font.FaceOf(glyph), glyph, size / 16f, shift / 4f);
            picture = ref CollectionsMarshal.GetValueRefOrNullRef(pictures, key);
        }

        return ref picture;
    }

    /// <summary>Bits, from lowest to highest: 16 glyph, 2 subpixel offset, 1 thickened, 24 size, then the face.</summary>
    private static ulong KeyOf(in FontGlyph glyph, int size, int shift) =>
        (ulong)glyph.Face << 43 | (ulong)size << 19 | (glyph.IsThickened ? 1UL << 18 : 0UL)
        | (ulong)shift << 16 | glyph.Index;

    private GlyphPicture Draw(FontFace? face, in FontGlyph glyph, float pixelsPerEm, float shift)
    {
        var extra = glyph.IsThickened ? Math.Max(1, (int)MathF.Round(pixelsPerEm * FontMetrics.Thickening)) : 0;
        var box = face?.Box(glyph.Index, pixelsPerEm, shift) ?? BoxOfNoFont(pixelsPerEm);
        if (box.Width <= 0 || box.Height <= 0)
        {
            return default;
        }

        var (width, height) = (box.Width + extra, box.Height);
        var place = Reserve(width + Gap, height + Gap);
        drawn = drawn.Length < width * height ? new byte[width * height * 2] : drawn;
        var target = drawn.AsSpan(0, width * height);
        target.Clear();
        if (face is not null)
        {
            face.Draw(glyph.Index, pixelsPerEm, shift, target, box.Width, box.Height, width);
            Thicken(target, width, extra);
        }
        else
        {
            DrawFrame(target, width, height);
        }

        Store(target, place, width, height);
        return new GlyphPicture(
            new Vector4(place.X - 1, place.Y - 1, place.X + width + 1, place.Y + height + 1) / Texture.Width,
            new Rect(box.X - 1, -box.Y - box.Height - 1, width + 2, height + 2));
    }

    /// <summary>
    /// Copies a rendered glyph into the texture. Glyphs are rendered from top to bottom, but textures start with the
    /// bottom row.
    /// </summary>
    private void Store(ReadOnlySpan<byte> source, (int X, int Y) place, int width, int height)
    {
        rows = rows.Length < source.Length ? new byte[source.Length * 2] : rows;
        for (var y = 0; y < height; y++)
        {
            source.Slice((height - 1 - y) * width, width).CopyTo(rows.AsSpan(y * width));
        }

        Texture.Write(new PixelArea(place.X, place.Y, width, height), rows);
    }

    /// <summary>Finds space for a glyph on a shelf (row) of similar height, or starts a new shelf.</summary>
    private (int X, int Y) Reserve(int width, int height)
    {
        for (var i = 0; i < shelves.Count; i++)
        {
            var (bottom, room, used) = shelves[i];
            if (room >= height && room <= height + height / 4 + 2 && used + width <= Texture.Width)
            {
                shelves[i] = (bottom, room, used + width);
                return (used, bottom);
            }
        }

        if (top + height > Texture.Height)
        {
            MakeRoom();
        }

        shelves.Add((top, height, Gap + width));
        top += height;
        return (Gap, top - height);
    }

    /// <summary>
    /// Doubles the texture and keeps the glyphs' positions. At the maximum size, clears the atlas instead.
    /// </summary>
    private void MakeRoom()
    {
        Version++;
        var old = Texture;
        Texture = NewTexture(Math.Min(old.Width * 2, LargestSide));
        Edge = new Vector4(1f, 1f, -1f, -1f) / Texture.Width;
        if (Texture.Width > old.Width)
        {
            var kept = new PixelArea(0, FirstShelf, old.Width, old.Height - FirstShelf);
            Texture.Write(kept, old.Coverage[(FirstShelf * old.Width)..]);
            foreach (var (key, picture) in pictures.ToArray())
            {
                pictures[key] = picture with { Uv = picture.Uv / 2f };
            }
        }
        else
        {
            pictures.Clear();
            shelves.Clear();
            top = FirstShelf;
        }

        EngineObject.Destroy(old);
    }

    /// <summary>Creates a transparent texture with the white spot.</summary>
    private static CoverageTexture NewTexture(int side)
    {
        var texture = new CoverageTexture(side, side, "Glyphs");
        var middle = (int)(WhitePlace * side);
        Span<byte> spot = stackalloc byte[middle * middle];
        spot.Fill(255);
        texture.Write(new PixelArea(middle / 2, middle / 2, middle, middle), spot);
        return texture;
    }

    private static (int X, int Y, int Width, int Height) BoxOfNoFont(float pixelsPerEm)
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
    private static void Thicken(Span<byte> target, int width, int by)
    {
        for (var row = 0; by > 0 && row < target.Length; row += width)
        {
            for (var x = width - 1; x > 0; x--)
            {
                for (var left = Math.Max(0, x - by); left < x; left++)
                {
                    target[row + x] = Math.Max(target[row + x], target[row + left]);
                }
            }
        }
    }
}
