/*
 * Gathers the resource names of all workbooks in a folder in one dictionary and prints it sorted
 * by name. Each workbook is opened, read and released before the next.
 */
namespace FleetClient.Inspect.Sheets;

public sealed class ListResources : ICommand
{
    public string Name => "sheet names";

    public string Arguments => "FOLDER";

    public string Summary => "Lists the resources that the design workbooks of a folder name, each with its workbook.";

    public void Run(string[] arguments, TextWriter output)
    {
        if (arguments is not [var folder] || !Directory.Exists(folder))
        {
            throw new UsageException($"{Name} {Arguments}");
        }

        var names = new Dictionary<string, string>();
        // GetFiles guarantees no order; sorting makes each run fill the shared dictionary in the
        // same sequence.
        foreach (var path in Directory.GetFiles(folder, $"*.{BaseExcelHandler.FileExtension}").Order(StringComparer.Ordinal))
        {
            var workbook = Workbooks.Open(path);
            // Open returns null for an unreadable file after logging the reason, and the listing
            // goes on without it.
            workbook?.GetAllResData(names);
            workbook?.Destory();
        }

        foreach (var (name, workbook) in names.OrderBy(static pair => pair.Key, StringComparer.Ordinal))
        {
            output.WriteLine($"{name,-40}{workbook}");
        }
    }
}
