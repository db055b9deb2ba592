using System.IO.MemoryMappedFiles;
using System.Text;
using StbTrueTypeSharp;

namespace FleetEngine;

/// <summary>Index and width (in ems) of a character's glyph in a font face.</summary>
internal readonly record struct FaceGlyph(ushort Index, float Advance)
{
    /// <summary>True if the face lacks the character.</summary>
    public bool IsMissing => Index == 0;
}

/// <summary>One weight of a font, read from a TrueType file. Metrics are in ems. Main thread only.</summary>
internal sealed unsafe class FontFace
{
    /// <summary>Kerning is applied only to characters below this code point.</summary>
    private const int KerningLimit = 0x250;

    private static int lastId;

    private readonly StbTrueType.stbtt_fontinfo info;
    private readonly float emsPerUnit;

    /// <summary>Cache, indexed by the left and then the right letter. NaN until it is read from the font.</summary>
    private readonly float[]?[] kerning = new float[]?[KerningLimit];

    private FontFace(StbTrueType.stbtt_fontinfo info)
    {
        this.info = info;
        emsPerUnit = StbTrueType.stbtt_ScaleForMappingEmToPixels(info, 1f);
        int ascent, descent, lineGap;
        if (StbTrueType.stbtt_GetFontVMetricsOS2(info, &ascent, &descent, &lineGap) == 0)
        {
            StbTrueType.stbtt_GetFontVMetrics(info, &ascent, &descent, &lineGap);
        }

        // Equal space above and below centres Latin and Chinese text vertically in its line.
        Ascent = ascent * emsPerUnit + FontMetrics.Air;
        Descent = -descent * emsPerUnit + FontMetrics.Air;
    }

    /// <summary>Unique id of the face, used as part of the atlas key.</summary>
    public int Number { get; } = ++lastId;

    /// <summary>Distance from the baseline to the top of the line, in ems.</summary>
    public float Ascent { get; }

    /// <summary>Distance from the baseline to the bottom of the line, in ems.</summary>
    public float Descent { get; }

    /// <returns>Null if the data isn't a valid font.</returns>
    public static FontFace? Read(byte[] file) =>
        StbTrueType.CreateFont(file, 0) is { } info ? new FontFace(info) : null;

    /// <summary>
    /// Memory-maps a font file for the life of the process, because only a few of its many Chinese characters are ever
    /// used.
    /// </summary>
    /// <returns>Null if the file isn't a valid font.</returns>
    public static FontFace? Open(string path)
    {
        if (new FileInfo(path).Length == 0)
        {
            return null;
        }

        using var stream = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.Read | FileShare.Delete);
        using var mappedFile = MemoryMappedFile.CreateFromFile(
            stream, null, 0, MemoryMappedFileAccess.Read, HandleInheritability.None, leaveOpen: false);
        var view = mappedFile.CreateViewAccessor(0, 0, MemoryMappedFileAccess.Read).SafeMemoryMappedViewHandle;
        byte* start = null;
        view.AcquirePointer(ref start);
        var info = new StbTrueType.stbtt_fontinfo();
        return StbTrueType.stbtt_InitFont(info, start, 0) != 0 ? new FontFace(info) : null;
    }

    public FaceGlyph FindGlyph(Rune character)
    {
        int advance, bearing;
        var glyph = StbTrueType.stbtt_FindGlyphIndex(info, character.Value);
        StbTrueType.stbtt_GetGlyphHMetrics(info, glyph, &advance, &bearing);
        return new FaceGlyph((ushort)glyph, advance * emsPerUnit);
    }

    /// <summary>True if both characters are Latin. A quick test, because most text is Chinese.</summary>
    public static bool CanKern(Rune left, Rune right) => left.Value < KerningLimit && right.Value < KerningLimit;

    /// <summary>Kerning between two letters in ems. Negative moves them closer together.</summary>
    public float GetKerning(Rune left, Rune right)
    {
        ref var value = ref (kerning[left.Value] ??= CreateKerningRow())[right.Value];
        if (float.IsNaN(value))
        {
            value = StbTrueType.stbtt_GetGlyphKernAdvance(info, FindGlyph(left).Index, FindGlyph(right).Index) * emsPerUnit;
        }

        return value;
    }

    private static float[] CreateKerningRow()
    {
        var row = new float[KerningLimit];
        Array.Fill(row, float.NaN);
        return row;
    }

    /// <summary>
    /// Bounding box of a rendered glyph in pixels, relative to its origin on the baseline. The y axis points down.
    /// </summary>
    public (int X, int Y, int Width, int Height) GetGlyphBox(int glyph, float pixelsPerEm, float subpixelOffset)
    {
        int left, top, right, bottom;
        var scale = emsPerUnit * pixelsPerEm;
        StbTrueType.stbtt_GetGlyphBitmapBoxSubpixel(
            info, glyph, scale, scale, subpixelOffset, 0f, &left, &top, &right, &bottom);
        return (left, top, right - left, bottom - top);
    }

    /// <summary>Renders a glyph as 8-bit coverage, top row first.</summary>
    public void RenderGlyph(
        int glyph, float pixelsPerEm, float subpixelOffset, Span<byte> pixels, int width, int height, int stride)
    {
        var scale = emsPerUnit * pixelsPerEm;
        fixed (byte* target = pixels)
        {
            StbTrueType.stbtt_MakeGlyphBitmapSubpixel(
                info, target, width, height, stride, scale, scale, subpixelOffset, 0f, glyph);
        }
    }
}
