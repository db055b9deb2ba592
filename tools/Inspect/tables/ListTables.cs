/*
 * Prints one line for each table whose name contains the word, taking the row count from its file
 * and the columns from the table object.
 */
namespace FleetClient.Inspect.Tables;

public sealed class ListTables : ICommand
{
    public string Name => "config list";

    public string Arguments => "[WORD]";

    public string Summary => "Lists the config tables, or those with the word in their name: rows in the file, key, columns.";

    public void Run(string[] arguments, TextWriter output)
    {
        var word = arguments.FirstOrDefault("");
        // The names have no "Category" suffix, so the word is compared with what remains.
        foreach (var (name, type) in TableFiles.All.Where(table => table.Key.Contains(word, StringComparison.OrdinalIgnoreCase)))
        {
            var table = TableFiles.Read(type);
            // A table without a file still has columns, so an empty instance stands in to supply
            // them. Its row count is printed as "-", unlike the 0 of a file without rows.
            var columns = ((table ?? Activator.CreateInstance(type)) as Orv.IConfigTable)!.Columns;
            var keys = string.Join(", ", columns.Where(column => column.IsKey).Select(column => column.Name));
            output.WriteLine($"{name,-30}{table?.Rows.Count.ToString() ?? "-",6}  {keys,-40}{columns.Count,4} columns");
        }
    }
}
