using System.Diagnostics.CodeAnalysis;

namespace FleetClient;

/// <summary>
/// One design workbook. Three rows of its sheet "data" describe each column: what designers call it, its type, and the
/// field that it fills. Rows and columns count from 1, and the columns in use end before the first without all three.
/// </summary>
public partial class BaseExcelHandler
{
    public const string FileExtension = "xlsx";

    public const string TargetWorksheetName = "data";

    public const int ColumnNameCNRowIndex = 1;

    public const int ColumnTypeRowIndex = 2;

    public const int ColumnNameENRowIndex = 3;

    /// <summary>The first row with data.</summary>
    public const int ExcelHeaderLines = 6;

    private const int MostColumns = 999;
    private const int LeastHeaderLength = 2;

    protected Dictionary<int, string>? m_columnNameCNDic = [];

    protected Dictionary<int, string>? m_columnNameENDic = [];

    protected Dictionary<int, string>? m_columnTypeDic = [];

    protected Worksheet? m_worksheet;

    /// <summary>The first column without a complete header.</summary>
    protected int m_colMax;

    protected string m_fileName = "";

    /// <summary>The row behind the last one in use.</summary>
    protected int m_rowMax => m_worksheet is null ? 0 : m_worksheet.RowCount + 1;

    /// <summary>Reads a workbook; one that another program holds open can't be.</summary>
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

    /// <summary>Takes the designers' names of the first columns. Each is taken once.</summary>
    public void ReadColumnNameCN(Worksheet worksheet, int maxCount) =>
        ReadRow(worksheet, ColumnNameCNRowIndex, maxCount, m_columnNameCNDic!);

    /// <summary>Takes the fields of the first columns. Each is taken once.</summary>
    public void ReadColumnNameEN(Worksheet worksheet, int maxCount) =>
        ReadRow(worksheet, ColumnNameENRowIndex, maxCount, m_columnNameENDic!);

    /// <summary>The designers' name without any space.</summary>
    public string GetColumnNameCNByCI(int columnIndex) =>
        Header(m_columnNameCNDic, columnIndex, "BaseExcelHandler.GetColumnNameCNByCI : 该中文列名不存在 : columnIndex({0})")
            .Replace("\n", "").Replace(" ", "").Replace("\t", "").Replace("\r", "");

    public string GetColumnNameENByCI(int columnIndex) =>
        Header(m_columnNameENDic, columnIndex, "BaseExcelHandler.GetColumnNameENByCI : 该英文列名不存在 : columnIndex({0})");

    public string GetColumnTypeByCI(int columnIndex) =>
        Header(m_columnTypeDic, columnIndex, "BaseExcelHandler.GetColumnTypeByCI : 该列类型不存在 : columnIndex({0})");

    /// <summary>Fills a dictionary from two columns; a later row replaces an earlier one.</summary>
    /// <param name="dict">Takes the texts.</param>
    /// <param name="startRow">The first row, or -1 for the first with data.</param>
    /// <param name="colKey">The column of the keys.</param>
    /// <param name="colValue">The column of the values.</param>
    public void ParseDict(Dictionary<string, string> dict, int startRow, int colKey, int colValue)
    {
        for (var row = startRow == -1 ? ExcelHeaderLines : startRow; row < m_rowMax; row++)
        {
            var key = ConvertToString(m_worksheet![row, colKey]);
            var value = ConvertToString(m_worksheet[row, colValue]);
            if (key.Length > 0 && value.Length > 0)
            {
                dict[key] = value;
            }
        }
    }

    /// <summary>Shows every place of the data, row by row, with its cell or none.</summary>
    public void ParseAll(Action<BaseExcelHandler, int, int, SheetCell?> action)
    {
        for (var row = ExcelHeaderLines; row < m_rowMax; row++)
        {
            for (var column = 1; column < m_colMax; column++)
            {
                action(this, row, column, m_worksheet![row, column]);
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

    private static string Header(Dictionary<int, string>? headers, int column, string missing)
    {
        if (headers?.TryGetValue(column, out var text) == true)
        {
            return text;
        }

        Logger.LogErrorFormat(missing, column);
        return "";
    }

    private bool ReadHeaders(Worksheet worksheet)
    {
        m_colMax = 0;
        for (var column = 1; column <= MostColumns; column++)
        {
            var type = ConvertToString(worksheet[ColumnTypeRowIndex, column]);
            var nameCN = ConvertToString(worksheet[ColumnNameCNRowIndex, column]);
            var nameEN = ConvertToString(worksheet[ColumnNameENRowIndex, column]);
            if (Math.Min(type.Length, Math.Min(nameCN.Length, nameEN.Length)) < LeastHeaderLength)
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
