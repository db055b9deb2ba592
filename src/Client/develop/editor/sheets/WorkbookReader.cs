using System.Globalization;
using System.IO.Compression;
using System.Xml;
using System.Xml.Linq;

namespace FleetClient;

/// <summary>
/// Reads a sheet of an xlsx workbook, a ZIP archive of XML files. External references are never loaded. Invalid cells are
/// logged and skipped. Throws <see cref="InvalidDataException"/> or <see cref="XmlException"/> if the file isn't a workbook.
/// </summary>
internal sealed class WorkbookReader : IDisposable
{
    /// <summary>Limit against ZIP bombs, far above the size of any real workbook.</summary>
    private const int MaxCharacters = 100_000_000;

    /// <summary>Maximum number of rows in the file format.</summary>
    private const int MaxRows = 1 << 20;

    private static readonly XNamespace main = "http://schemas.openxmlformats.org/spreadsheetml/2006/main";

    private static readonly XNamespace relationships = "http://schemas.openxmlformats.org/officeDocument/2006/relationships";

    private static readonly XmlReaderSettings settings = new()
    {
        DtdProcessing = DtdProcessing.Prohibit,
        XmlResolver = null,
        MaxCharactersInDocument = MaxCharacters,
    };

    private readonly string fileName;
    private readonly ZipArchive archive;
    private readonly List<string> sharedTexts;

    private WorkbookReader(Stream file, string fileName)
    {
        this.fileName = fileName;
        archive = new ZipArchive(file, ZipArchiveMode.Read, leaveOpen: true);
        sharedTexts = archive.GetEntry("xl/sharedStrings.xml") is { } texts
            ? [.. StreamElements(texts, "si").Select(GetText)]
            : [];
    }

    /// <param name="file">Stream with the whole workbook. Not closed.</param>
    /// <param name="fileName">File name for log messages.</param>
    public static Worksheet Read(Stream file, string fileName, string sheetName)
    {
        using var reader = new WorkbookReader(file, fileName);
        return reader.ReadSheet(reader.FindSheet(sheetName));
    }

    public void Dispose() => archive.Dispose();

    private static XElement Load(ZipArchiveEntry entry)
    {
        using var stream = entry.Open();
        using var xml = XmlReader.Create(stream, settings);
        return XElement.Load(xml);
    }

    /// <summary>Streams the elements with a name, to avoid loading the whole document into memory.</summary>
    private static IEnumerable<XElement> StreamElements(ZipArchiveEntry entry, string name)
    {
        using var stream = entry.Open();
        using var xml = XmlReader.Create(stream, settings);
        xml.MoveToContent();
        while (!xml.EOF)
        {
            if (xml.NodeType == XmlNodeType.Element && xml.LocalName == name)
            {
                yield return (XElement)XNode.ReadFrom(xml);
            }
            else
            {
                xml.Read();
            }
        }
    }

    /// <summary>Text of a cell, which may consist of several formatted parts. Leaves out phonetic annotations.</summary>
    private static string GetText(XElement text) => SheetText.Unescape(string.Concat(text
        .Elements()
        .Where(static part => part.Name.LocalName is "t" or "r")
        .SelectMany(static part => part.DescendantsAndSelf().Where(static textElement => textElement.Name.LocalName == "t"))
        .Select(static textElement => textElement.Value)));

    private ZipArchiveEntry FindSheet(string sheetName)
    {
        var sheet = Load(Entry("xl/workbook.xml")).Descendants(main + "sheet")
            .FirstOrDefault(sheet => (string?)sheet.Attribute("name") == sheetName)
            ?? throw new InvalidDataException($"There is no sheet {sheetName}.");
        var id = (string?)sheet.Attribute(relationships + "id");
        var target = (string?)Load(Entry("xl/_rels/workbook.xml.rels")).Elements()
            .FirstOrDefault(relationship => (string?)relationship.Attribute("Id") == id)?.Attribute("Target")
            ?? throw new InvalidDataException($"The sheet {sheetName} has no file.");
        return Entry(target.StartsWith('/') ? target[1..] : $"xl/{target}");
    }

    private ZipArchiveEntry Entry(string name) =>
        archive.GetEntry(name) ?? throw new InvalidDataException($"{name} is missing.");

    private Worksheet ReadSheet(ZipArchiveEntry entry)
    {
        var sheet = new Worksheet();
        var row = 0;
        foreach (var rowElement in StreamElements(entry, "row"))
        {
            // References of rows and cells are optional. Without one, a row or cell follows the previous one.
            row = int.TryParse((string?)rowElement.Attribute("r"), out var rowNumber) ? rowNumber : row + 1;
            var column = 0;
            foreach (var cell in rowElement.Elements(main + "c"))
            {
                column = (string?)cell.Attribute("r") is { } reference ? SheetText.ParseColumn(reference) : column + 1;
                try
                {
                    ArgumentOutOfRangeException.ThrowIfGreaterThan((uint)(row - 1), MaxRows - 1u, "row");
                    ArgumentOutOfRangeException.ThrowIfZero(column);
                    sheet[row, column] = ReadCell(cell);
                }
                catch (Exception error) when (error is FormatException or OverflowException or ArgumentOutOfRangeException)
                {
                    Logger.LogError($"{fileName}: row {row}, column {column} is damaged: {error.Message}");
                }
            }
        }

        return sheet;
    }

    private SheetCell? ReadCell(XElement cell)
    {
        var type = (string?)cell.Attribute("t");
        if (type == "inlineStr")
        {
            return cell.Element(main + "is") is { } text ? new SheetCell(GetText(text)) : null;
        }

        if ((string?)cell.Element(main + "v") is not { Length: > 0 } value)
        {
            return null;
        }

        return new SheetCell(type switch
        {
            "s" => sharedTexts[int.Parse(value, CultureInfo.InvariantCulture)],
            "str" => SheetText.Unescape(value),
            "b" => value == "1",
            "e" => throw new FormatException(value),
            _ => double.Parse(value, CultureInfo.InvariantCulture),
        });
    }
}
