namespace FleetClient;

/// <summary>A sheet of a workbook. Rows and columns start at 1; empty cells are null.</summary>
public sealed class Worksheet
{
    private readonly Dictionary<(int Row, int Column), SheetCell> cells = [];

    /// <summary>Index of the last row with a cell.</summary>
    public int RowCount { get; private set; }

    public SheetCell? this[int row, int column]
    {
        get => cells.GetValueOrDefault((row, column));
        set
        {
            if (value is null)
            {
                cells.Remove((row, column));
                return;
            }

            cells[(row, column)] = value;
            RowCount = Math.Max(RowCount, row);
        }
    }
}
