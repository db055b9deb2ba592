/*
 * Builds a config table from parsed source rows, with the texts of one language. The constructor
 * does all the work: it creates each row, fills its cells and then checks its key. Table rows and
 * source rows share the same index, which ReportError relies on to find the line and the key
 * values.
 */
using Orv;

namespace FleetClient.ContentBuilder;

/// <summary>
/// A table compiled from its source file. Reports invalid cells and continues, so that one build finds all errors.
/// </summary>
internal sealed class SourceTable
{
    private readonly string file;
    private readonly IReadOnlyList<SourceRow> sourceRows;
    private readonly Action<BuildError> onError;

    public SourceTable(Type type, string file, IReadOnlyList<SourceRow> sourceRows, string language, Action<BuildError> onError)
    {
        this.file = file;
        this.sourceRows = sourceRows;
        this.onError = onError;
        Table = (IConfigTable)Activator.CreateInstance(type)!;
        var columns = Table.Columns.ToDictionary(column => column.Name);
        var rowsByKey = new Dictionary<long, int>();
        for (var i = 0; i < sourceRows.Count; i++)
        {
            var row = (IConfig)Activator.CreateInstance(Table.RowType)!;
            row.Id = i + 1;
            // Must come before the cells are filled, because ReportError reads the keys from
            // Table.Rows. A row with errors stays in the table, which keeps the indexes aligned.
            Table.Add(row);
            foreach (var cell in sourceRows[i].Cells)
            {
                FillCell(row, i, cell, columns, language);
            }

            // Keys are only known once the cells are filled. If the fifth row repeats the key of
            // the second, the map holds index 1 and the message names row 2.
            if (!rowsByKey.TryAdd(Table.GetKey(row), i))
            {
                ReportError(i, $"row {rowsByKey[Table.GetKey(row)] + 1} already has this key");
            }
        }
    }

    public IConfigTable Table { get; }

    /// <summary>Values of the first key column.</summary>
    public HashSet<int> GetFirstKeys()
    {
        // The table needs a key column, and the first one must hold an int, or this throws.
        var column = Table.Columns.First(column => column.IsKey);
        return [.. Table.Rows.Select(row => (int)column.GetValue(row)!)];
    }

    /// <summary>Reports an error in a row (index from 0).</summary>
    public void ReportError(int row, string problem, int? line = null)
    {
        var keys = Table.Columns
            .Where(column => column.IsKey)
            .Select(column => $"{column.Name} {column.GetValue(Table.Rows[row])}");
        onError(new BuildError(file, line ?? sourceRows[row].Line, $"row {row + 1} ({string.Join(", ", keys)}): {problem}"));
    }

    private void FillCell(
        IConfig row, int index, SourceCell cell, Dictionary<string, ConfigColumn> columns, string language)
    {
        // The first cell of a column wins; a later one is reported and ignored.
        if (sourceRows[index].Cells.First(other => other.Column == cell.Column) != cell)
        {
            ReportError(index, $"column {cell.Column} occurs twice", cell.Line);
            return;
        }

        if (!columns.TryGetValue(cell.Column, out var column))
        {
            ReportError(index, $"unknown column {cell.Column}", cell.Line);
            return;
        }

        try
        {
            column.SetValue(row, CellValueConverter.Read(cell.Value, column.ValueType, language));
        }
        catch (FormatException error)
        {
            ReportError(index, $"column {cell.Column}: {error.Message}", cell.Line);
        }
    }
}
