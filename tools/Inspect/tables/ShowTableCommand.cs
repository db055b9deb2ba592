/*
 * Reads a table, keeps the rows whose key columns equal the given values, and prints their filled
 * cells as name and JSON value. Without values it prints the whole table.
 */
using System.Text.Encodings.Web;
using System.Text.Json;
using Orv;

namespace FleetClient.Inspect.Tables;

public sealed class ShowTableCommand : ICommand
{
    private static readonly JsonSerializerOptions jsonOptions = new()
    {
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    public string Name => "config show";

    public string Arguments => "TABLE [KEY ...]";

    public string Summary => "Prints a table with one row per line, or the row with this key. Omits empty columns.";

    public void Run(string[] arguments, TextWriter output)
    {
        // No class name contains "?", so a missing argument ends in the usage error for unknown
        // tables.
        var table = TableFiles.Read(arguments.FirstOrDefault("?"));
        var keys = table.Columns.Where(column => column.IsKey).ToList();
        var keyValues = arguments.Skip(1).ToList();
        // Zip pairs values with key columns in order and stops at the shorter list. With two key
        // columns, one value selects all rows that share the first key, and no value selects every
        // row. Values are compared as text: "5" finds 5, "05" doesn't.
        var rows = table.Rows
            .Where(row => keyValues.Zip(keys).All(pair => $"{pair.Second.GetValue(row)}" == pair.First))
            .ToList();
        // An empty table is an error only if a key was asked for.
        if (rows.Count == 0 && keyValues.Count > 0)
        {
            var names = string.Join(" and ", keys.Select(key => key.Name));
            throw new UsageException($"{arguments[0]} has no row {string.Join(' ', keyValues)}; its key is {names}.");
        }

        // A single row found by key is printed with one column per line; otherwise each row stays
        // on one line.
        var separator = keyValues.Count > 0 && rows.Count == 1 ? "\n" : "  ";
        foreach (var row in rows)
        {
            output.WriteLine(string.Join(separator, FormatFilledCells(table, row)));
        }
    }

    /// <summary>
    /// The constants match by type as well as value, so 0 covers int and 0f covers float columns.
    /// </summary>
    private static IEnumerable<string> FormatFilledCells(IConfigTable table, IConfig row) =>
        from column in table.Columns
        let value = column.GetValue(row)
        where value is not (null or 0 or 0f or false)
        select $"{column.Name} {JsonSerializer.Serialize(value, jsonOptions)}";
}
