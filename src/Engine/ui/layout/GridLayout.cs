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
        var (columns, rows) = Cells();
        var count = axis == 0 ? columns : rows;
        var length = Length(axis, count);
        var isOpen = axis == 0 && limit == GridLimit.Flexible;
        return new LayoutSize(isOpen ? Length(axis, 1) : length, isOpen ? Length(axis, Square()) : length, -1f);
    }

    public override void Arrange(int axis)
    {
        FindChildren();
        var (columns, rows) = Cells();
        var perLine = fillsColumns ? rows : columns;
        var count = axis == 0 ? columns : rows;
        var start = StartOf(axis, cellSize[axis] * count + spacing[axis] * (count - 1));
        for (var i = 0; i < Children.Count; i++)
        {
            var isAlongLine = axis == 0 != fillsColumns;
            var cell = isAlongLine ? i % perLine : i / perLine;
            Children[i].PlaceAlong(axis, start + cell * (cellSize[axis] + spacing[axis]), cellSize[axis]);
        }
    }

    /// <summary>Number of columns and rows, at least one each.</summary>
    private (int Columns, int Rows) Cells()
    {
        var all = Math.Max(1, Children.Count);
        return limit switch
        {
            GridLimit.Columns => (Math.Min(limitCount, all), Lines(all, limitCount)),
            GridLimit.Rows => (Lines(all, limitCount), Math.Min(limitCount, all)),
            _ when fillsColumns => (Lines(all, Fitting(1)), Math.Min(Fitting(1), all)),
            _ => (Math.Min(Fitting(0), all), Lines(all, Fitting(0))),
        };
    }

    private int Fitting(int axis)
    {
        var (before, behind) = PaddingAlong(axis);
        var available = UiRect.Size[axis] - before - behind + spacing[axis] + 0.001f;
        return Math.Max(1, (int)(available / MathF.Max(cellSize[axis] + spacing[axis], 0.001f)));
    }

    private int Square() => Math.Max(1, (int)MathF.Ceiling(MathF.Sqrt(Children.Count)));

    private float Length(int axis, int count)
    {
        var (before, behind) = PaddingAlong(axis);
        return before + behind + count * cellSize[axis] + (count - 1) * spacing[axis];
    }

    private static int Lines(int all, int each) => (all + each - 1) / each;
}
