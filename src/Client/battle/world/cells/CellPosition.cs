using System.Numerics;

namespace Orv;

/// <summary>Coordinates of a cell. Cells around the centre are twice as wide, as positions are rounded towards 0.</summary>
internal readonly record struct CellPosition(int X, int Y)
{
    private const float ThousandthsPerUnit = 1000f;

    public long Id => ((long)X << 32) | (uint)Y;

    public static CellPosition FromPosition(Vector3 position) => new(ToCell(position.X), ToCell(position.Z));

    /// <summary>True if a cell is within this distance in both directions.</summary>
    public bool IsWithinRange(CellPosition cell, int distance) =>
        Math.Abs(cell.X - X) <= distance && Math.Abs(cell.Y - Y) <= distance;

    private static int ToCell(float coordinate) => (int)(coordinate * ThousandthsPerUnit) / AOIManagerComponent.CellSize;
}
