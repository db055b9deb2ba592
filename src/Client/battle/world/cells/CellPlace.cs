using System.Numerics;

namespace Orv;

/// <summary>Which cell of a battlefield. Those around its middle are twice as wide, as places are cut toward 0.</summary>
internal readonly record struct CellPlace(int X, int Y)
{
    private const float Thousandths = 1000f;

    public long Id => ((long)X << 32) | (uint)Y;

    public static CellPlace Of(Vector3 place) => new(ToCell(place.X), ToCell(place.Z));

    /// <summary>Whether a cell lies in the square that reaches so many cells from this one.</summary>
    public bool Reaches(CellPlace cell, int distance) =>
        Math.Abs(cell.X - X) <= distance && Math.Abs(cell.Y - Y) <= distance;

    private static int ToCell(float place) => (int)(place * Thousandths) / AOIManagerComponent.CellSize;
}
