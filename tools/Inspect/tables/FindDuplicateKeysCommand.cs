/*
 * Reads every table, groups its rows by key and prints each group of two or more, then the total.
 * The total counts keys, not rows: three rows with the same key add 1.
 */
namespace FleetClient.Inspect.Tables;

public sealed class FindDuplicateKeysCommand : ICommand
{
    public string Name => "config duplicates";

    public string Arguments => "";

    public string Summary => "Finds table rows that can't be looked up, because an earlier row has the same key.";

    public void Run(string[] arguments, TextWriter output)
    {
        var duplicateCount = 0;
        foreach (var (name, type) in TableFiles.All)
        {
            var table = TableFiles.Read(type);
            // Read returns null for a table without a file. The whole chain is then null, and the
            // empty list makes the loop do nothing.
            foreach (var rows in table?.Rows.GroupBy(table.GetKey).Where(rows => rows.Count() > 1) ?? [])
            {
                duplicateCount++;
                output.WriteLine($"{name}: {string.Join("; ", rows.Select(table!.DescribeKey))}");
            }
        }

        output.WriteLine(duplicateCount == 0 ? "No duplicate keys." : $"{duplicateCount} duplicate keys.");
    }
}
