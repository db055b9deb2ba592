/*
 * Places children in cells of one fixed size, without asking the children for their own
 * requirements. A parent layout calls Measure to learn how much space the grid wants, and
 * LayoutQueue calls Arrange for the width and later for the height. Both refresh the list of
 * children and then take the columns and rows from GetGridSize. With a flexible limit, that count
 * depends on the object's current size, so the width must be applied before the height is
 * measured.
 */
using System.Numerics;

namespace FleetEngine;

public enum GridLimit
{
    /// <summary>Puts as many cells into a row as fit.</summary>
    Flexible,
    Columns,
    Rows,
}

/// <summary>Arranges its children in a grid of equal cells.</summary>
[Authored]
public class GridLayout : LayoutGroup
{
    private Vector2 cellSize = new(100f, 100f);
    private Vector2 spacing;
    private GridLimit limit;
    private int limitCount = 2;
    private bool fillsColumns;

    public Vector2 CellSize
    {
        get => cellSize;
        set => Change(ref cellSize, value);
    }

    public Vector2 Spacing
    {
        get => spacing;
        set => Change(ref spacing, value);
    }

    public GridLimit Limit
    {
        get => limit;
        set => Change(ref limit, value);
    }

    /// <summary>Number of columns or rows; see <see cref="Limit"/>.</summary>
    public int LimitCount
    {
        get => limitCount;
        // At least 1, because Lines divides by it.
        set => Change(ref limitCount, Math.Max(1, value));
    }

    /// <summary>True to fill column by column instead of row by row.</summary>
    public bool FillsColumns
    {
        get => fillsColumns;
        set => Change(ref fillsColumns, value);
    }

    public override LayoutSize Measure(int axis)
    {
        FindChildren();
        var (columns, rows) = GetGridSize();
        var count = axis == 0 ? columns : rows;
        var length = Length(axis, count);
        var isFlexible = axis == 0 && limit == GridLimit.Flexible;
        // A flexible width needs only one column and prefers a roughly square grid: 5 children ask
        // for 3 columns. The height follows from the rows that the current size gives.
        return new LayoutSize(isFlexible ? Length(axis, 1) : length, isFlexible ? Length(axis, GetSquareSize()) : length, -1f);
    }

    public override void Arrange(int axis)
    {
        FindChildren();
        var (columns, rows) = GetGridSize();
        var cellsPerLine = fillsColumns ? rows : columns;
        var count = axis == 0 ? columns : rows;
        // Aligns the grid as one block, so an incomplete last line isn't aligned separately.
        var start = GetStart(axis, cellSize[axis] * count + spacing[axis] * (count - 1));
        for (var i = 0; i < Children.Count; i++)
        {
            // The remainder is the position within a line, the quotient the line. With 3 columns
            // filled row by row, child 4 gets column 1 and row 1.
            var isAlongLine = axis == 0 != fillsColumns;
            var cell = isAlongLine ? i % cellsPerLine : i / cellsPerLine;
            Children[i].SetAlongAxis(axis, start + cell * (cellSize[axis] + spacing[axis]), cellSize[axis]);
        }
    }

    /// <summary>Number of columns and rows, at least one each.</summary>
    private (int Columns, int Rows) GetGridSize()
    {
        var childCount = Math.Max(1, Children.Count);
        return limit switch
        {
            GridLimit.Columns => (Math.Min(limitCount, childCount), Lines(childCount, limitCount)),
            GridLimit.Rows => (Lines(childCount, limitCount), Math.Min(limitCount, childCount)),
            _ when fillsColumns => (Lines(childCount, CountFittingCells(1)), Math.Min(CountFittingCells(1), childCount)),
            _ => (Math.Min(CountFittingCells(0), childCount), Lines(childCount, CountFittingCells(0))),
        };
    }

    private int CountFittingCells(int axis)
    {
        var (paddingStart, paddingEnd) = GetPadding(axis);
        // One spacing is added because n cells have only n - 1 gaps: 340 units fit (340 + 20) /
        // 120 = 3 cells of 100 with a spacing of 20. The small extra keeps rounding errors from
        // losing a cell that just fits.
        var available = UiRect.Size[axis] - paddingStart - paddingEnd + spacing[axis] + 0.001f;
        return Math.Max(1, (int)(available / MathF.Max(cellSize[axis] + spacing[axis], 0.001f)));
    }

    private int GetSquareSize() => Math.Max(1, (int)MathF.Ceiling(MathF.Sqrt(Children.Count)));

    private float Length(int axis, int count)
    {
        var (paddingStart, paddingEnd) = GetPadding(axis);
        return paddingStart + paddingEnd + count * cellSize[axis] + (count - 1) * spacing[axis];
    }

    /// <summary>
    /// Division rounded up: 5 children with 3 per line need 2 lines.
    /// </summary>
    private static int Lines(int childCount, int cellsPerLine) => (childCount + cellsPerLine - 1) / cellsPerLine;
}
