using System.Diagnostics.CodeAnalysis;

namespace FleetClient;

/// <summary>
/// A design workbook (xlsx). In the sheet "data", three header rows contain each column's display name, type and field name.
/// Rows and columns start at 1. The first column without a complete header ends the table.
/// </summary>
public partial class BaseExcelHandler
{
    public const string FileExtension = "xlsx";

    public const string TargetWorksheetName = "data";

    public const int ColumnNameCNRowIndex = 1;

    public const int ColumnTypeRowIndex = 2;

    public const int ColumnNameENRowIndex = 3;

    /// <summary>First data row.</summary>
    public const int ExcelHeaderLines = 6;

    private const int MaxColumns = 999;
    private const int MinHeaderLength = 2;

    protected Dictionary<int, string>? m_columnNameCNDic = [];

    protected Dictionary<int, string>? m_columnNameENDic = [];

    protected Dictionary<int, string>? m_columnTypeDic = [];

    protected Worksheet? m_worksheet;

    /// <summary>Index of the first column without a complete header.</summary>
    protected int m_colMax;

    protected string m_fileName = "";

    /// <summary>Index after the last row.</summary>
    protected int m_rowMax => m_worksheet is null ? 0 : m_worksheet.RowCount + 1;

    /// <summary>
    /// Loads a workbook. Returns false if that fails, for example because another program has locked the file.
    /// </summary>
    [SuppressMessage("Design", "CA1031", Justification = "Whatever is wrong with a file, its reader hears of it once.")]
    public bool LoadExcel(string dirPath, string fileName)
    {
        m_fileName = fileName;
        m_columnNameCNDic = [];
        m_columnNameENDic = [];
        m_columnTypeDic = [];
        m_worksheet = null;
        try
        {
            using (var file = File.Open($"{dirPath}/{fileName}", FileMode.Open, FileAccess.ReadWrite))
            {
                m_worksheet = WorkbookReader.Read(file, fileName, TargetWorksheetName);
            }

            return ReadHeaders(m_worksheet);
        }
        catch (Exception error)
        {
            Logger.LogErrorFormat("BaseExcelHandler.LoadExcel : 读取数据表异常 : Exception({0}) : ", error.Message);
            Logger.LogErrorFormat("BaseExcelHandler.LoadExcel : 读取数据表异常 : ({0}) : ", "可检查数据表是否正在打开");
            return false;
        }
    }

    /// <summary>Reads the display names of the first columns. Throws if one of them was already read.</summary>
    public void ReadColumnNameCN(Worksheet worksheet, int maxCount) =>
        ReadRow(worksheet, ColumnNameCNRowIndex, maxCount, m_columnNameCNDic!);

    /// <summary>Reads the field names of the first columns. Throws if one of them was already read.</summary>
    public void ReadColumnNameEN(Worksheet worksheet, int maxCount) =>
        ReadRow(worksheet, ColumnNameENRowIndex, maxCount, m_columnNameENDic!);

    /// <summary>Display name without whitespace.</summary>
    public string GetColumnNameCNByCI(int columnIndex) =>
        GetHeader(m_columnNameCNDic, columnIndex, "BaseExcelHandler.GetColumnNameCNByCI : 该中文列名不存在 : columnIndex({0})")
            .Replace("\n", "").Replace(" ", "").Replace("\t", "").Replace("\r", "");

    public string GetColumnNameENByCI(int columnIndex) =>
        GetHeader(m_columnNameENDic, columnIndex, "BaseExcelHandler.GetColumnNameENByCI : 该英文列名不存在 : columnIndex({0})");

    public string GetColumnTypeByCI(int columnIndex) =>
        GetHeader(m_columnTypeDic, columnIndex, "BaseExcelHandler.GetColumnTypeByCI : 该列类型不存在 : columnIndex({0})");

    /// <summary>Reads a dictionary from two columns. If a key occurs twice, the later row is used.</summary>
    /// <param name="dict">Dictionary to fill.</param>
    /// <param name="startRow">First row; -1 for the first data row.</param>
    public void ParseDict(Dictionary<string, string> dict, int startRow, int keyColumn, int valueColumn)
    {
        for (var row = startRow == -1 ? ExcelHeaderLines : startRow; row < m_rowMax; row++)
        {
            var key = ConvertToString(m_worksheet![row, keyColumn]);
            var value = ConvertToString(m_worksheet[row, valueColumn]);
            if (key.Length > 0 && value.Length > 0)
            {
                dict[key] = value;
            }
        }
    }

    /// <summary>Calls back for each data cell, row by row. The cell is null if it is empty.</summary>
    public void ParseAll(Action<BaseExcelHandler, int, int, SheetCell?> onCell)
    {
        for (var row = ExcelHeaderLines; row < m_rowMax; row++)
        {
            for (var column = 1; column < m_colMax; column++)
            {
                onCell(this, row, column, m_worksheet![row, column]);
            }
        }
    }

    public virtual void Destory()
    {
        m_columnNameCNDic = null;
        m_columnNameENDic = null;
        m_columnTypeDic = null;
        m_worksheet = null;
    }

    private static void ReadRow(Worksheet worksheet, int row, int maxCount, Dictionary<int, string> names)
    {
        for (var column = 1; column <= maxCount; column++)
        {
            names.Add(column, ConvertToString(worksheet[row, column]));
        }
    }

    private static string GetHeader(Dictionary<int, string>? headers, int column, string errorFormat)
    {
        if (headers?.TryGetValue(column, out var text) == true)
        {
            return text;
        }

        Logger.LogErrorFormat(errorFormat, column);
        return "";
    }

    private bool ReadHeaders(Worksheet worksheet)
    {
        m_colMax = 0;
        for (var column = 1; column <= MaxColumns; column++)
        {
            var type = ConvertToString(worksheet[ColumnTypeRowIndex, column]);
            var nameCN = ConvertToString(worksheet[ColumnNameCNRowIndex, column]);
            var nameEN = ConvertToString(worksheet[ColumnNameENRowIndex, column]);
            if (Math.Min(type.Length, Math.Min(nameCN.Length, nameEN.Length)) < MinHeaderLength)
            {
                m_colMax = column;
                return true;
            }

            m_columnTypeDic![column] = type;
            m_columnNameCNDic![column] = nameCN;
            m_columnNameENDic![column] = nameEN;
        }

        return false;
    }
}
