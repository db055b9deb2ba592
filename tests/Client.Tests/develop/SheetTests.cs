/*
 * Tests BaseExcelHandler with workbooks written into the host's persistent folder. Write creates a
 * regular workbook through WorkbookWriter, while WriteArchive packs hand-written XML, to imitate
 * other programs or invalid files. The tests then load the workbook and check the values read.
 * Damage in a cell is logged and reading continues, whereas an unreadable workbook makes LoadExcel
 * return false.
 */
using System.IO.Compression;

namespace FleetClient.Tests.Develop;

/// <summary>Reading design workbooks (.xlsx) and the resources that they name.</summary>
public sealed class SheetTests : IDisposable
{
    private readonly TestHost host = TestHost.Create();

    private string Folder => host.Folders.Persistent;

    public void Dispose() => host.Dispose();

    [Fact]
    public void WorkbookListsItsResourcesDespiteADamagedCell()
    {
        // The first three rows hold the display names, types and field names of the columns; data
        // starts at row 6. Row 7 contains an unfinished list in column 2.
        Write(
            "a.xlsx",
            ["图标 (ResName)\n", "图组(ResName)", "对(ResName)", "Bad", 12, "x"],
            ["string", "string[]", "string[][]", "string", "int", "int"],
            ["iconRN", "manyRN", "pairRN", "loose", "number", "yy"],
            [],
            [],
            ["Icon_A", "[\"Bg_1\",\"x\"]", "a,bb,ccc", "t\u0001_x0041_ "],
            [null, "[\"Bg_2", null, null, 7],
            ["B", "[\"Bg_3\"]"]);
        // This resource is already known from another workbook, and the first file found must be
        // kept.
        var resourceFiles = new Dictionary<string, string> { ["bb"] = "earlier.xlsx" };
        var workbook = new BaseExcelHandler();

        Assert.True(workbook.LoadExcel(Folder, "a.xlsx"));
        Assert.True(workbook.GetAllResData(resourceFiles));

        host.ExpectError("缺少ResName标记 : fileName(a.xlsx) : colNameCN(Bad) : colNameEN(loose)");
        host.ExpectError("a.xlsx: row 7, column 2 is not a valid list");
        // Bg_2 is lost with its damaged cell, but row 8 is still read. The one-letter values x, a
        // and B are not listed as resources.
        Assert.Equal(["Bg_1", "Bg_3", "Icon_A", "bb", "ccc"], resourceFiles.Keys.Order(StringComparer.Ordinal));
        Assert.Equal("earlier.xlsx", resourceFiles["bb"]);
        // The space and the line break in the heading are removed.
        Assert.Equal("图标(ResName)", workbook.GetColumnNameCNByCI(1));
        Assert.Equal("12", workbook.GetColumnNameCNByCI(5));

        // Columns whose name has only one letter are ignored.
        Assert.Equal("", workbook.GetColumnTypeByCI(6));
        host.ExpectError("该列类型不存在 : columnIndex(6)");
        var cells = new List<string>();
        workbook.ParseAll((_, row, column, cell) => cells.Add($"{row}.{column} {cell}"));
        // Rows 6 to 8 with five columns each give 15: empty cells are reported too, the ignored
        // sixth column is not.
        Assert.Equal(15, cells.Count);
        // The control character, the trailing space and the text that looks like a workbook escape
        // must come back exactly as written.
        Assert.Contains("6.4 t\u0001_x0041_ ", cells);
        Assert.Contains("7.5 7", cells);
    }

    [Fact]
    public void WorkbookOfAnotherProgramIsReadExceptDamagedCells()
    {
        const string MainNamespace = "xmlns='http://schemas.openxmlformats.org/spreadsheetml/2006/main'";
        const string RelationshipNamespace = "http://schemas.openxmlformats.org/officeDocument/2006/relationships";
        // The file uses an absolute path to its sheet, text split into runs, and a row and cells
        // without references, whose positions follow from their predecessors.
        WriteArchive(
            "b.xlsx",
            ("xl/workbook.xml",
                $"<workbook {MainNamespace} xmlns:r='{RelationshipNamespace}'><sheets><sheet name='data' "
                    + "r:id='r9'/></sheets></workbook>"),
            ("xl/_rels/workbook.xml.rels", "<Relationships><Relationship Id='r9' Target='/xl/other.xml'/></Relationships>"),
            ("xl/sharedStrings.xml",
                $"<sst {MainNamespace}><si><t>key</t></si><si><r><t>in "
                    + "</t></r><r><t>colour</t></r><rPh><t>no</t></rPh></si></sst>"),
            ("xl/other.xml", $"""
                <worksheet {MainNamespace}><sheetData>
                <row r="6"><c t="s"><v>0</v></c><c t="s"><v>1</v></c></row>
                <row><c t="s"><v>5</v></c><c r="B7" t="str"><v>x</v></c><c t="s"><v>9999999999</v></c></row>
                <row r="8"><c r="A8" t="s"><v>0</v></c><c r="B8"><v>2.50</v></c></row></sheetData></worksheet>
                """));
        var workbook = new BaseExcelHandler();
        var values = new Dictionary<string, string>();

        Assert.True(workbook.LoadExcel(Folder, "b.xlsx"));
        // The row without a number comes after row 6 and so counts as 7. String 5 is beyond the
        // table of two, and the index in column 3 doesn't fit an int.
        host.ExpectError("b.xlsx: row 7, column 1 is damaged");
        host.ExpectError("b.xlsx: row 7, column 3 is damaged");
        workbook.ParseDict(values, 6, 1, 2);
        // Rows 6 and 8 have the same key and the later value wins, with 2.50 read as the number
        // 2.5. Row 7 has no usable key and adds nothing.
        Assert.Equal("2.5", Assert.Single(values).Value);
        workbook.ParseDict(values, 6, 2, 1);
        // With the columns swapped, the key is joined from both text runs, without the phonetic
        // text "no".
        Assert.Equal("key", values["in colour"]);
    }

    [Theory]
    [InlineData("<!DOCTYPE a [<!ENTITY e SYSTEM 'file:///etc/passwd'>]><workbook>&e;</workbook>")]
    [InlineData("<workbook/>")]
    [InlineData("<work")]
    public void InvalidWorkbookIsRejected(string workbook)
    {
        WriteArchive("c.xlsx", ("xl/workbook.xml", workbook));

        // An external entity, a workbook without sheets and broken XML all end in false and two
        // log messages, not in an exception.
        Assert.False(new BaseExcelHandler().LoadExcel(Folder, "c.xlsx"));
        host.ExpectError("读取数据表异常 : Exception(");
        host.ExpectError("可检查数据表是否正在打开");
    }

    [Fact]
    public void StringListsAreWrittenWithoutUnicodeEscapes()
    {
        List<string> texts = ["图标", "", "😀", "a\"b\u0001", @"\u0041"];
        var json = BaseExcelHandler.StringArrayConvertToStr(texts);

        // The method removes the empty string from the passed list itself, so five texts become
        // four.
        Assert.Equal(4, texts.Count);
        Assert.Contains("图标\",\"😀", json);
        // The quote, the control character and the literal backslash sequence must survive the way
        // back.
        Assert.Equal(texts, BaseExcelHandler.StrConvertToStringList(json));
        Assert.Equal([1, 2], BaseExcelHandler.StrConvertToIntList("[1,2]"));
        // Text that is valid JSON but no list gives an empty result.
        Assert.Empty(BaseExcelHandler.StrConvertToIntList("5"));
    }

    private void Write(string name, params object?[][] rows)
    {
        using var file = File.Create(Path.Combine(Folder, name));
        // An inner array is one row, numbered from 1, and null leaves its cell empty.
        WorkbookWriter.Write(file, BaseExcelHandler.TargetWorksheetName, rows);
    }

    private void WriteArchive(string name, params (string Name, string Text)[] entries)
    {
        // Create mode fails if the file exists, so a test needs a new name for each archive.
        using var archive = ZipFile.Open(Path.Combine(Folder, name), ZipArchiveMode.Create);
        foreach (var entry in entries)
        {
            // The writer is closed at the end of each pass, because an archive being created
            // allows only one open entry at a time.
            using var writer = new StreamWriter(archive.CreateEntry(entry.Name).Open());
            writer.Write(entry.Text);
        }
    }
}
