namespace FleetClient.Inspect.Sheets;

internal static class Workbooks
{
    /// <summary>Reads a workbook; none when it can't be, after an error line that says why.</summary>
    public static BaseExcelHandler? Open(string path)
    {
        var workbook = new BaseExcelHandler();
        return workbook.LoadExcel(Path.GetDirectoryName(Path.GetFullPath(path))!, Path.GetFileName(path))
            ? workbook
            : null;
    }
}
