namespace FleetEngine;

/// <summary>
/// What is known of a font's characters, to be read and written in place. Pages for 256 of them are made when needed.
/// </summary>
internal sealed class GlyphTable
{
    private const int PageSize = 256;

    private readonly FontGlyph[]?[] pages = new FontGlyph[]?[0x110000 / PageSize];

    public ref FontGlyph this[int character] =>
        ref (pages[character / PageSize] ??= new FontGlyph[PageSize])[character % PageSize];
}
