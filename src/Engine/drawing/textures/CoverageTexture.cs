namespace FleetEngine;

/// <summary>
/// White texture that stores only opacity, with one byte per pixel. Needs a quarter of the usual memory.
/// </summary>
internal sealed class CoverageTexture(int width, int height, string name) : Texture(width, height, [], name)
{
    private readonly byte[] coverage = new byte[width * height];

    public override TextureFormat Format => TextureFormat.Coverage;

    /// <summary>Opacity values, row by row, starting at the lower left corner.</summary>
    public ReadOnlySpan<byte> Coverage => coverage;

    public void Write(PixelArea area, ReadOnlySpan<byte> source)
    {
        for (var row = 0; row < area.Height; row++)
        {
            source.Slice(row * area.Width, area.Width).CopyTo(coverage.AsSpan((area.Y + row) * Width + area.X));
        }

        Changed = Changed.Union(area);
    }

    internal override ReadOnlySpan<byte> GetRows(int firstRow, int rowCount) =>
        coverage.AsSpan(firstRow * Width, rowCount * Width);
}
