namespace FleetEngine;

/// <summary>
/// A texture that is white everywhere and has one byte a pixel: how solid it is. Takes a quarter of the memory of
/// others, here and on the graphics device.
/// </summary>
internal sealed class CoverageTexture(int width, int height, string name) : Texture(width, height, [], name)
{
    private readonly byte[] coverage = new byte[width * height];

    public override TextureFormat Format => TextureFormat.Coverage;

    /// <summary>Row by row from the lower left corner upwards.</summary>
    public ReadOnlySpan<byte> Coverage => coverage;

    public void Write(PixelArea area, ReadOnlySpan<byte> source)
    {
        for (var row = 0; row < area.Height; row++)
        {
            source.Slice(row * area.Width, area.Width).CopyTo(coverage.AsSpan((area.Y + row) * Width + area.X));
        }

        Changed = Changed.Including(area);
    }

    internal override ReadOnlySpan<byte> RowsOf(int first, int count) => coverage.AsSpan(first * Width, count * Width);
}
