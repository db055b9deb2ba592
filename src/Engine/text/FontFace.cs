using System.IO.MemoryMappedFiles;
using System.Text;
using StbTrueTypeSharp;

namespace FleetEngine;

/// <summary>What a character needs to be placed: its picture's number in the face and its width in ems.</summary>
internal readonly record struct FaceGlyph(ushort Index, float Advance)
{
    /// <summary>The face has no such character.</summary>
    public bool IsMissing => Index == 0;
}

/// <summary>
/// One weight of a font, read from a TrueType file. Gives metrics in ems and draws glyphs at any size. Main thread
/// only.
/// </summary>
internal sealed unsafe class FontFace
{
    /// <summary>Letters up to here may stand closer to each other.</summary>
    private const int LastKerned = 0x250;

    private static int lastNumber;

    private readonly StbTrueType.stbtt_fontinfo info;
    private readonly float unit;

    /// <summary>By the left letter, then by the right one; not a number until it is asked for.</summary>
    private readonly float[]?[] kerning = new float[]?[LastKerned];

    private FontFace(StbTrueType.stbtt_fontinfo info)
    {
        this.info = info;
        unit = StbTrueType.stbtt_ScaleForMappingEmToPixels(info, 1f);
        int ascent, descent, gap;
        if (StbTrueType.stbtt_GetFontVMetricsOS2(info, &ascent, &descent, &gap) == 0)
        {
            StbTrueType.stbtt_GetFontVMetrics(info, &ascent, &descent, &gap);
        }

        // The same air above and below: text then stands in the middle of its line, Latin and Chinese alike.
        Ascent = ascent * unit + FontMetrics.Air;
        Descent = -descent * unit + FontMetrics.Air;
    }

    /// <summary>Tells faces apart in the atlas.</summary>
    public int Number { get; } = ++lastNumber;

    /// <summary>From the baseline to the top of a line, in ems.</summary>
    public float Ascent { get; }

    /// <summary>From the baseline down to the bottom of a line, in ems.</summary>
    public float Descent { get; }

    /// <returns>Null when the file is no font.</returns>
    public static FontFace? Read(byte[] file) =>
        StbTrueType.CreateFont(file, 0) is { } info ? new FontFace(info) : null;

    /// <summary>
    /// Reads a file where it lies, for the life of the process: of the many Chinese characters few are ever needed.
    /// </summary>
    /// <returns>Null when the file is no font.</returns>
    public static FontFace? Open(string path)
    {
        if (new FileInfo(path).Length == 0)
        {
            return null;
        }

        using var stream = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.Read | FileShare.Delete);
        using var file = MemoryMappedFile.CreateFromFile(
            stream, null, 0, MemoryMappedFileAccess.Read, HandleInheritability.None, leaveOpen: false);
        var view = file.CreateViewAccessor(0, 0, MemoryMappedFileAccess.Read).SafeMemoryMappedViewHandle;
        byte* start = null;
        view.AcquirePointer(ref start);
        var info = new StbTrueType.stbtt_fontinfo();
        return StbTrueType.stbtt_InitFont(info, start, 0) != 0 ? new FontFace(info) : null;
    }

    public FaceGlyph Find(Rune character)
    {
        int advance, bearing;
        var glyph = StbTrueType.stbtt_FindGlyphIndex(info, character.Value);
        StbTrueType.stbtt_GetGlyphHMetrics(info, glyph, &advance, &bearing);
        return new FaceGlyph((ushort)glyph, advance * unit);
    }

    /// <summary>Only Latin letters do; asked first, as most others are Chinese.</summary>
    public static bool MayKern(Rune left, Rune right) => left.Value < LastKerned && right.Value < LastKerned;

    /// <summary>What two neighbouring letters move closer (negative) or apart, in ems.</summary>
    public float Kerning(Rune left, Rune right)
    {
        ref var value = ref (kerning[left.Value] ??= NewRow())[right.Value];
        if (float.IsNaN(value))
        {
            value = StbTrueType.stbtt_GetGlyphKernAdvance(info, Find(left).Index, Find(right).Index) * unit;
        }

        return value;
    }

    private static float[] NewRow()
    {
        var row = new float[LastKerned];
        Array.Fill(row, float.NaN);
        return row;
    }

    /// <summary>The pixels a glyph covers, relative to its origin on the baseline, y down.</summary>
    public (int X, int Y, int Width, int Height) Box(int glyph, float pixelsPerEm, float shift)
    {
        int left, top, right, bottom;
        var scale = unit * pixelsPerEm;
        StbTrueType.stbtt_GetGlyphBitmapBoxSubpixel(
            info, glyph, scale, scale, shift, 0f, &left, &top, &right, &bottom);
        return (left, top, right - left, bottom - top);
    }

    /// <summary>
    /// Draws the coverage of a glyph, one byte a pixel, top row first, with rows of the given stride.
    /// </summary>
    public void Draw(int glyph, float pixelsPerEm, float shift, Span<byte> pixels, int width, int height, int stride)
    {
        var scale = unit * pixelsPerEm;
        fixed (byte* target = pixels)
        {
            StbTrueType.stbtt_MakeGlyphBitmapSubpixel(
                info, target, width, height, stride, scale, scale, shift, 0f, glyph);
        }
    }
}
