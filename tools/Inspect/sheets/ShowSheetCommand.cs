/*
 * Opens one workbook and lets ParseAll call back for its cells, printing each cell that has a
 * value. Nothing is collected, so lines appear in the order in which ParseAll visits the cells.
 */
namespace FleetClient.Inspect.Sheets;

public sealed class ShowSheetCommand : ICommand
{
    public string Name => "sheet show";

    public string Arguments => "FILE";

    public string Summary => "Prints the filled cells of a design workbook, one per line: row, field, type, text.";

    public void Run(string[] arguments, TextWriter output)
    {
        if (arguments is not [var path])
        {
            throw new UsageException($"usage: {Name} {Arguments}");
        }

        var workbook = Workbooks.Open(path) ?? throw new UsageException($"{path} can't be read as a workbook.");
        workbook.ParseAll((sheet, row, column, cell) =>
        {
            // Only null counts as unfilled. The field name and type come from the sheet, looked up
            // by the cell's column index.
            if (cell is not null)
            {
                output.WriteLine(
                    $"{row,6}  {sheet.GetColumnNameENByCI(column),-24}{sheet.GetColumnTypeByCI(column),-12}{cell}");
            }
        });
        workbook.Destory();
    }
}
