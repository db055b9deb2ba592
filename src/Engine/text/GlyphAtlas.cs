using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace FleetEngine;

/// <summary>
/// Where a glyph's picture is in the atlas, and where it goes: pixels from the glyph's origin, y up. A clear pixel on
/// all sides belongs to it and gives turned letters a soft edge.
/// </summary>
internal readonly record struct GlyphPicture(Vector4 Uv, Rect Area)
{
    /// <summary>For letters whose pixels fall on those of the screen; a third less to draw.</summary>
    /// <param name="edge">The atlas's <see cref="GlyphAtlas.Edge"/>.</param>
    public GlyphPicture WithoutEdge(in Vector4 edge) => Area.Width == 0f
        ? this
        : new GlyphPicture(Uv + edge, new Rect(Area.X + 1f, Area.Y + 1f, Area.Width - 2f, Area.Height - 2f));
}

/// <summary>
/// One texture with the pictures of all glyphs in use, drawn on first use at the very size in which they are shown. Its
/// lower left corner is clear; <see cref="White"/> is a solid spot for plain areas, so that these and texts can be
/// drawn together. When it is full it grows, at last it starts anew, and texts notice by <see cref="Version"/>.
/// </summary>
internal sealed class GlyphAtlas
{
    private const int FirstSide = 1024;
    private const int LargestSide = 4096;

    /// <summary>The middle of the white spot, as a share of the side: the same when the atlas grows.</summary>
    private const float WhitePlace = 2f / FirstSide;

    /// <summary>Where pictures begin: above the white spot, however large the atlas gets.</summary>
    private const int FirstShelf = 16;

    /// <summary>Clear pixels around each picture; one of them belongs to it.</summary>
    private const int Gap = 2;

    private readonly Dictionary<ulong, GlyphPicture> pictures = [];
    private readonly List<(int Bottom, int Height, int Used)> shelves = [];
    private byte[] drawn = [];
    private byte[] rows = [];
    private Material? material;
    private int top = FirstShelf;

    /// <summary>Another one after the atlas has grown.</summary>
    public CoverageTexture Texture { get; private set; } = NewTexture(FirstSide);

    /// <summary>For texts outside canvases: the canvases' own material with the atlas as its texture.</summary>
    public Material Material
    {
        get
        {
            material ??= new Material(Shader.Find("UI/Default"), "Text");
            material.MainTexture = Texture;
            return material;
        }
    }

    /// <summary>The middle of a white spot, as texture coordinates.</summary>
    public static Vector2 White => new(WhitePlace);

    /// <summary>Moves on whenever the pictures change places.</summary>
    public int Version { get; private set; }

    /// <summary>Takes the clear pixel around a picture off its place in the texture.</summary>
    public Vector4 Edge { get; private set; } = new Vector4(1f, 1f, -1f, -1f) / FirstSide;

    /// <summary>Sixteenths of a pixel are finer than anyone sees and keep one size in one place.</summary>
    public static int SizeOf(float pixelsPerEm) => (int)MathF.Round(pixelsPerEm * 16f);

    /// <param name="font">The font.</param>
    /// <param name="glyph">What to draw.</param>
    /// <param name="size">The size on the screen, by <see cref="SizeOf"/>.</param>
    /// <param name="shift">The part of a pixel by which the glyph stands right of a whole one, in quarters.</param>
    /// <returns>Good until the next glyph is looked for.</returns>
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

    /// <summary>From the lowest bit on: 16 for the glyph, 2 for the shift, 1 for its weight, 24 for the size.</summary>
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

    /// <summary>Letters are drawn from the top down, textures begin below.</summary>
    private void Store(ReadOnlySpan<byte> source, (int X, int Y) place, int width, int height)
    {
        rows = rows.Length < source.Length ? new byte[source.Length * 2] : rows;
        for (var y = 0; y < height; y++)
        {
            source.Slice((height - 1 - y) * width, width).CopyTo(rows.AsSpan(y * width));
        }

        Texture.Write(new PixelArea(place.X, place.Y, width, height), rows);
    }

    /// <summary>Finds room on a shelf of about the right height.</summary>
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

    /// <summary>Grows and keeps what is there in its place; when it can't grow any more it starts anew.</summary>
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

    /// <summary>Clear but for the solid spot.</summary>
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

    /// <summary>Spreads every pixel to its right neighbours.</summary>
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
