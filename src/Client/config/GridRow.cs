namespace Orv;

/// <summary>
/// Base class of rows that represent one line of a map grid. In the table file, cell N is the field "columnN" with tag N
/// + 2.
/// </summary>
public abstract class GridRow<TCell>(int width) : ProtoObject, IGridRow
{
    private readonly TCell?[] cells = new TCell?[width];

    public int Width => cells.Length;

    /// <summary>Returns the cell at a column, counted from 1. Columns outside the grid return the default value.</summary>
    [Column(3)]
    public TCell? this[int column]
    {
        get => column >= 1 && column <= Width ? cells[column - 1] : default;
        set => cells[column - 1] = value;
    }
}

/// <summary>Members of grid rows that don't depend on the cell type.</summary>
internal interface IGridRow
{
    int Width { get; }
}
