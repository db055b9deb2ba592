/*
 * Walks through TableFiles.All in name order, skips names that don't contain the filter, and reads
 * each remaining table to print its size, key and columns.
 */
using Orv;

namespace FleetClient.Inspect.Tables;

public sealed class ListTablesCommand : ICommand
{
    public string Name => "config list";

    public string Arguments => "[WORD]";

    public string Summary => "Lists the config tables whose name contains the word, with number of rows, key and columns.";

    public void Run(string[] arguments, TextWriter output)
    {
        var filter = arguments.FirstOrDefault("");
        foreach (var (name, type) in TableFiles.All)
        {
            if (!name.Contains(filter, StringComparison.OrdinalIgnoreCase))
            {
                continue;
            }

            // Null if the table has no file.
            var table = TableFiles.Read(type);
            // The columns are known to the class itself, so an empty instance can supply them when
            // there is no file. The row count then shows "-", while a file without rows shows 0.
            var columns = (table ?? (IConfigTable)Activator.CreateInstance(type)!).Columns;
            var keys = string.Join(", ", columns.Where(column => column.IsKey).Select(column => column.Name));
            output.WriteLine($"{name,-30}{table?.Rows.Count.ToString() ?? "-",6}  {keys,-40}{columns.Count,4} columns");
        }
    }
}
