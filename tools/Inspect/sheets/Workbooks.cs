namespace FleetClient.Inspect.Sheets;

internal static class Workbooks
{
    /// <summary>Opens a workbook. Returns null if it can't be read, after logging the reason.</summary>
    public static BaseExcelHandler? Open(string path)
    {
        var workbook = new BaseExcelHandler();
        return workbook.LoadExcel(Path.GetDirectoryName(Path.GetFullPath(path))!, Path.GetFileName(path))
            ? workbook
            : null;
    }
}
