/*
 * Gathers resource names for a dictionary that can be shared by several workbooks, since each call
 * only adds to it. GetAllResData first checks the headers to find the marked columns, then has
 * AddResources walk the data rows of each one. GetResourceNames splits a cell according to the
 * column type. The headers and the sheet must have been loaded with LoadExcel before.
 */
using System.Text.Json;

namespace FleetClient;

/// <summary>Collects the resource names that a workbook contains.</summary>
public partial class BaseExcelHandler
{
    private const string ResourceMarker = "(ResName)";
    private const int MinNameLength = 2;

    /// <summary>Parts of the names of text columns that contain no resources.</summary>
    private static readonly string[] ignoredColumnNames =
    [
        "(多语言)", "备注", "时间", "描述", "属性", "(策划看)", "提示", "tips", "标题", "页签", "广告语", "战斗概况", "详情",
            "章节", "名称",
        "中文名", "名字", "内容", "复合作弊指令", "定位", "信息", "文本", "参数", "异常码", "常量", "价格", "折扣显示",
        "点击完成逻辑", "数据",
        "邮件正文", "发送人", "策划备住", "仓库名", "类型概率", "说明", "排行榜KEY", "战舰作战风格", "完成后记", "科技条目效果",
        "故事", "镜头目标",
        "初始值", "商品pid", "商品名", "所属星区", "按钮红点", "其它解锁条件", "段位字体颜色", "阶段解锁功能",
    ];

    /// <summary>
    /// Adds the resource names of all marked columns, with the name of this workbook as value. Existing entries aren't
    /// replaced. Returns whether any column is marked, and logs text columns that should be.
    /// </summary>
    public bool GetAllResData(Dictionary<string, string> resources)
    {
        var resourceColumns = new List<int>();
        // m_colMax is the first column without a complete header, so it is excluded. Without a
        // worksheet no column is collected, which is why AddResources can rely on one.
        for (var column = 1; column < m_colMax && m_worksheet is not null; column++)
        {
            // The getter strips spaces and line breaks, so the marker is found even if the header
            // wraps inside it.
            var name = GetColumnNameCNByCI(column);
            if (name.Contains(ResourceMarker, StringComparison.Ordinal))
            {
                resourceColumns.Add(column);
            }
            else if (GetColumnTypeByCI(column) is "string" or "string[]" && !ignoredColumnNames.Any(name.Contains))
            {
                // Reached only if no ignored entry occurs anywhere in the display name; a partial
                // match is enough to silence the message.
                Logger.LogError("BaseExcelHandler.GetAllResData : 缺少ResName标记 : fileName(" + m_fileName + ") : colNameCN("
                    + name + ") : colNameEN(" + GetColumnNameENByCI(column) + ")");
            }
        }

        foreach (var column in resourceColumns)
        {
            AddResources(resources, column);
        }

        return resourceColumns.Count > 0;
    }

    private void AddResources(Dictionary<string, string> resources, int column)
    {
        // The type is trimmed because GetResourceNames compares it exactly.
        var type = GetColumnTypeByCI(column).Trim();
        for (var row = ExcelHeaderLines; row < m_rowMax; row++)
        {
            if (ConvertToString(m_worksheet![row, column]) is not { Length: > 0 } text)
            {
                continue;
            }

            // The try block covers a single cell, so a malformed list is logged and the following
            // rows are still read.
            try
            {
                foreach (var name in GetResourceNames(text, type))
                {
                    // A null element of a JSON list fails this comparison too, so it is skipped
                    // along with names shorter than two characters.
                    if (name?.Length >= MinNameLength)
                    {
                        resources.TryAdd(name, m_fileName);
                    }
                }
            }
            catch (JsonException error)
            {
                Logger.LogError($"{m_fileName}: row {row}, column {column} is not a valid list: {error.Message}");
            }
        }
    }

    /// <summary>
    /// The type "string[][]" is split at commas without parsing JSON: "ship,gun" gives "ship" and
    /// "gun". Other types yield nothing, even if their column is marked.
    /// </summary>
    private static IEnumerable<string?> GetResourceNames(string text, string type) => type switch
    {
        "string" => [text],
        "string[]" => StrConvertToStringList(text) ?? [],
        "string[][]" => text.Split(','),
        _ => [],
    };
}
