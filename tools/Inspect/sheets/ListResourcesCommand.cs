/*
 * Gathers the resource names of all workbooks in a folder in one dictionary, prints them sorted,
 * and reports unreadable files at the end. One bad workbook thus doesn't prevent the list of the
 * others, but the command still fails.
 */
namespace FleetClient.Inspect.Sheets;

public sealed class ListResourcesCommand : ICommand
{
    public string Name => "sheet names";

    public string Arguments => "FOLDER";

    public string Summary => "Lists the resources that a folder's design workbooks reference, with the workbook.";

    public void Run(string[] arguments, TextWriter output)
    {
        if (arguments is not [var folder] || !Directory.Exists(folder))
        {
            throw new UsageException($"usage: {Name} {Arguments}");
        }

        var names = new Dictionary<string, string>();
        var unreadableFiles = new List<string>();
        // A fixed order makes each run fill the shared dictionary in the same sequence, as
        // GetFiles guarantees none.
        foreach (var path in Directory.GetFiles(folder, $"*.{BaseExcelHandler.FileExtension}").Order(StringComparer.Ordinal))
        {
            if (Workbooks.Open(path) is not { } workbook)
            {
                unreadableFiles.Add($"{path} can't be read as a workbook.");
                continue;
            }

            workbook.GetAllResData(names);
            workbook.Destory();
        }

        foreach (var (name, workbook) in names.OrderBy(static pair => pair.Key, StringComparer.Ordinal))
        {
            output.WriteLine($"{name,-40}{workbook}");
        }

        // Thrown after the list is printed, so that the result of the readable files isn't lost.
        // All failed files appear in one message, one per line.
        if (unreadableFiles.Count > 0)
        {
            throw new UsageException(string.Join(Environment.NewLine, unreadableFiles));
        }
    }
}
