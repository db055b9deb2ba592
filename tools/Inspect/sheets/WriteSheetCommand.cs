/*
 * Reads a table through TableFiles and writes it as one worksheet: header rows first, then one row
 * per table row. CreateRows lays out the rows, GetHeading and GetCellValue supply their content,
 * and the constants and conversions of BaseExcelHandler determine positions and cell formats.
 */
using FleetClient.Inspect.Tables;
using Orv;

namespace FleetClient.Inspect.Sheets;

/// <summary>Writes a game table to a workbook, in the format that designers edit.</summary>
public sealed class WriteSheetCommand : ICommand
{
    /// <summary>
    /// Names for the header row of column types. A column of another type can't be written: the
    /// lookup in CreateRows throws KeyNotFoundException.
    /// </summary>
    private static readonly Dictionary<Type, string> typeNames = new()
    {
        [typeof(int)] = "int",
        [typeof(bool)] = "bool",
        [typeof(float)] = "float",
        [typeof(string)] = "string",
        [typeof(int[])] = "int[]",
        [typeof(string[])] = "string[]",
    };

    public string Name => "sheet write";

    public string Arguments => "TABLE FILE";

    public string Summary => "Writes a config table as a design workbook.";

    public void Run(string[] arguments, TextWriter output)
    {
        if (arguments is not [var name, var path])
        {
            throw new UsageException($"usage: {Name} {Arguments}");
        }

        // Read before the file is created, so an unknown table name doesn't overwrite an existing
        // workbook.
        var table = TableFiles.Read(name);
        using (var file = File.Create(path))
        {
            WorkbookWriter.Write(file, BaseExcelHandler.TargetWorksheetName, CreateRows(table));
        }

        output.WriteLine($"{table.Rows.Count} rows, {table.Columns.Count} columns.");
    }

    /// <summary>
    /// The headers are built at once, but the table's rows are converted only while WorkbookWriter
    /// enumerates the result.
    /// </summary>
    private static IEnumerable<IReadOnlyList<object?>> CreateRows(IConfigTable table)
    {
        var columns = table.Columns;
        // The row constants count from 1 and the array from 0, hence each subtraction below: a
        // constant of 2 would select element 1. The array has one row fewer than ExcelHeaderLines,
        // so the table's first row becomes row number ExcelHeaderLines.
        var headers = new IReadOnlyList<object?>[BaseExcelHandler.ExcelHeaderLines - 1];
        // Header rows that get no content below still need an empty list, because a null row
        // couldn't be enumerated.
        Array.Fill(headers, []);
        headers[BaseExcelHandler.ColumnNameCNRowIndex - 1] = [.. columns.Select(GetHeading)];
        headers[BaseExcelHandler.ColumnTypeRowIndex - 1] = [.. columns.Select(static column => typeNames[column.ValueType])];
        headers[BaseExcelHandler.ColumnNameENRowIndex - 1] = [.. columns.Select(static column => column.Name)];
        return headers.Concat(table.Rows.Select(
            row => (IReadOnlyList<object?>)[.. columns.Select(column => GetCellValue(column.GetValue(row)))]));
    }

    /// <summary>Column heading. Text columns are marked as resource name or as translated text.</summary>
    private static string GetHeading(ConfigColumn column) =>
        column.ValueType != typeof(string) && column.ValueType != typeof(string[]) ? column.Name
        : column.Name.EndsWith("RN", StringComparison.Ordinal) ? $"{column.Name}(ResName)"
        : $"{column.Name}(多语言)";

    /// <summary>
    /// Converts a value to what the cell holds: a bool becomes a number and an array becomes one
    /// text, both through BaseExcelHandler. Numbers and ordinary texts pass unchanged.
    /// </summary>
    private static object? GetCellValue(object? value) => value switch
    {
        bool flag => (int)BaseExcelHandler.BoolConvertToNum(flag),
        int[] numbers => BaseExcelHandler.IntArrayConvertToStr(numbers),
        string[] texts => BaseExcelHandler.StringArrayConvertToStr([.. texts]),
        "" => null,
        _ => value,
    };
}
