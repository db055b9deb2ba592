using System.Numerics;

namespace Orv;

/// <summary>Coordinates of a cell. Cells around the centre are twice as wide, as positions are rounded towards 0.</summary>
internal readonly record struct CellPlace(int X, int Y)
{
    private const float Thousandths = 1000f;

    public long Id => ((long)X << 32) | (uint)Y;

    public static CellPlace Of(Vector3 place) => new(ToCell(place.X), ToCell(place.Z));

    /// <summary>True if a cell is within this distance in both directions.</summary>
    public bool Reaches(CellPlace cell, int distance) =>
        Math.Abs(cell.X - X) <= distance && Math.Abs(cell.Y - Y) <= distance;

    private static int ToCell(float place) => (int)(place * Thousandths) / AOIManagerComponent.CellSize;
}
