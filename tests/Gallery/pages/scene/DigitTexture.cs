using FleetEngine;

namespace FleetClient.Gallery.Pages;

/// <summary>Creates the digit texture for clocks: seven-segment digits 1 to 9, then 0.</summary>
internal static class DigitTexture
{
    private const int Size = 32;

    /// <summary>
    /// Segments of the digits 0 to 9 as bit masks. From bit 0: top, upper left, upper right, middle, lower left, lower
    /// right, bottom.
    /// </summary>
    private static readonly int[] segmentMasks = [0x77, 0x24, 0x5D, 0x6D, 0x2E, 0x6B, 0x7B, 0x25, 0x7F, 0x6F];

    public static Texture CreateTexture()
    {
        var picture = new Picture(Size * 10, Size);
        for (var column = 0; column < 10; column++)
        {
            for (var y = 0; y < Size; y++)
            {
                for (var x = 0; x < Size; x++)
                {
                    var isOn = (segmentMasks[(column + 1) % 10] >> GetSegmentAt(x, y) & 1) != 0 && GetSegmentAt(x, y) < 7;
                    picture.Pixels[y * picture.Width + column * Size + x] =
                        isOn ? Color32.White : new Color32(255, 255, 255, 0);
                }
            }
        }

        return new Texture(picture);
    }

    /// <summary>Index of the segment that contains a point, or 7 for none. y is measured from the bottom.</summary>
    private static int GetSegmentAt(int x, int y) => (x, y) switch
    {
        ( >= 10 and < 22, >= 26 and < 29) => 0,
        ( >= 7 and < 10, >= 17 and < 26) => 1,
        ( >= 22 and < 25, >= 17 and < 26) => 2,
        ( >= 10 and < 22, >= 14 and < 17) => 3,
        ( >= 7 and < 10, >= 5 and < 14) => 4,
        ( >= 22 and < 25, >= 5 and < 14) => 5,
        ( >= 10 and < 22, >= 2 and < 5) => 6,
        _ => 7,
    };
}
