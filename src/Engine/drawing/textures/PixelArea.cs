/*
 * Holds a pixel rectangle whose Right and Top edges lie just outside it, and merges two into their
 * bounding rectangle.
 */
namespace FleetEngine;

/// <summary>Rectangle in whole pixels, measured from the lower left corner.</summary>
public readonly record struct PixelArea(int X, int Y, int Width, int Height)
{
    public int Right => X + Width;

    public int Top => Y + Height;

    public bool IsEmpty => Width <= 0 || Height <= 0;

    public PixelArea Union(PixelArea other)
    {
        // An empty area must not count, or its position would stretch the result.
        if (IsEmpty || other.IsEmpty)
        {
            return IsEmpty ? other : this;
        }

        int x = Math.Min(X, other.X), y = Math.Min(Y, other.Y);
        return new PixelArea(x, y, Math.Max(Right, other.Right) - x, Math.Max(Top, other.Top) - y);
    }
}
