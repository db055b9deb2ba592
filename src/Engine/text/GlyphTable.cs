namespace FleetEngine;

/// <summary>Sparse table of glyphs by character, in pages of 256 that are allocated on first use.</summary>
internal sealed class GlyphTable
{
    private const int PageSize = 256;

    private readonly FontGlyph[]?[] pages = new FontGlyph[]?[0x110000 / PageSize];

    public ref FontGlyph this[int character] =>
        ref (pages[character / PageSize] ??= new FontGlyph[PageSize])[character % PageSize];
}
