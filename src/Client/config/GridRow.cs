namespace Orv;

/// <summary>
/// A row that is one line of a map's grid. Cell N stands in the table's file as the field "columnN" with the tag N + 2.
/// </summary>
public abstract class GridRow<TCell>(int width) : ProtoObject, IGridRow
{
    private readonly TCell?[] cells = new TCell?[width];

    public int Width => cells.Length;

    /// <summary>The cell in a column, counted from 1. Outside the grid all cells are empty.</summary>
    [Column(3)]
    public TCell? this[int column]
    {
        get => column >= 1 && column <= Width ? cells[column - 1] : default;
        set => cells[column - 1] = value;
    }
}

/// <summary>What all grid rows can tell, whatever their cells hold.</summary>
internal interface IGridRow
{
    int Width { get; }
}
