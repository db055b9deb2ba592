/*
 * Builds the ZIP package of a workbook directly from XML text, without a spreadsheet library.
 * Write first adds the fixed parts that describe the package and link to the sheet, then streams
 * the rows through WriteSheet and WriteCell into the last entry. The parts refer to each other by
 * path and by the id rId1, so a renamed entry must be changed wherever it is mentioned.
 */
using System.Globalization;
using System.IO.Compression;
using System.Text;
using System.Xml;

namespace FleetClient;

/// <summary>Writes a minimal xlsx workbook with one sheet.</summary>
internal static class WorkbookWriter
{
    private const string Main = "http://schemas.openxmlformats.org/spreadsheetml/2006/main";
    private const string RelationshipsNamespace = "http://schemas.openxmlformats.org/officeDocument/2006/relationships";
    private const string PackageNamespace = "http://schemas.openxmlformats.org/package/2006";
    private const string Kind = "application/vnd.openxmlformats-officedocument.spreadsheetml";

    /// <param name="file">Destination stream. Not closed.</param>
    /// <param name="rows">Values by row: strings, numbers or null.</param>
    public static void Write(Stream file, string sheetName, IEnumerable<IReadOnlyList<object?>> rows)
    {
        // Declared first and thus disposed last, after the XML writer and the entry stream.
        // Disposing the archive writes the ZIP directory, without which the file can't be opened.
        using var archive = new ZipArchive(file, ZipArchiveMode.Create, leaveOpen: true);
        AddEntry(archive, "[Content_Types].xml", $"""
            <Types xmlns="{PackageNamespace}/content-types"><Default Extension="xml" ContentType="application/xml"/>
            <Default Extension="rels" ContentType="application/vnd.openxmlformats-package.relationships+xml"/>
            <Override PartName="/xl/workbook.xml" ContentType="{Kind}.sheet.main+xml"/>
            <Override PartName="/xl/worksheets/sheet1.xml" ContentType="{Kind}.worksheet+xml"/></Types>
            """);
        AddEntry(archive, "_rels/.rels", CreateRelationships("officeDocument", "xl/workbook.xml"));
        // The target is relative to the folder of the workbook part, so it leads to
        // xl/worksheets/sheet1.xml. The target in the package relationships above starts at the
        // root instead.
        AddEntry(archive, "xl/_rels/workbook.xml.rels", CreateRelationships("worksheet", "worksheets/sheet1.xml"));
        AddEntry(archive, "xl/workbook.xml", $"""
            <workbook xmlns="{Main}" xmlns:r="{RelationshipsNamespace}"><sheets>
            <sheet name="{sheetName}" sheetId="1" r:id="rId1"/></sheets></workbook>
            """);
        // An archive in create mode allows only one open entry at a time, so this one is opened
        // after all others are closed.
        using var stream = archive.CreateEntry("xl/worksheets/sheet1.xml").Open();
        using var xml = XmlWriter.Create(stream, new XmlWriterSettings { Encoding = new UTF8Encoding(false) });
        WriteSheet(xml, rows);
    }

    /// <summary>
    /// Both relationship parts use the id rId1, since each contains a single relationship. The
    /// sheet element in the workbook part refers to it.
    /// </summary>
    private static string CreateRelationships(string kind, string target) => $"""
        <Relationships xmlns="{PackageNamespace}/relationships">
        <Relationship Id="rId1" Type="{RelationshipsNamespace}/{kind}" Target="{target}"/></Relationships>
        """;

    private static void AddEntry(ZipArchive archive, string name, string text)
    {
        // Disposing the writer flushes the text and closes the entry, which must happen before the
        // next one is created.
        using var writer = new StreamWriter(archive.CreateEntry(name).Open());
        writer.Write(text);
    }

    private static void WriteSheet(XmlWriter xml, IEnumerable<IReadOnlyList<object?>> rows)
    {
        xml.WriteStartElement("worksheet", Main);
        xml.WriteStartElement("sheetData", Main);
        var row = 0;
        foreach (var cells in rows)
        {
            // Counts rows without cells too, so later rows keep their position.
            row++;
            xml.WriteStartElement("row", Main);
            xml.WriteAttributeString("r", row.ToString(CultureInfo.InvariantCulture));
            for (var column = 1; column <= cells.Count; column++)
            {
                // Null values produce no cell. The explicit references preserve the gap: the
                // values "a", null, 5 in row 2 are written to A2 and C2.
                if (cells[column - 1] is { } value)
                {
                    WriteCell(xml, SheetText.FormatReference(row, column), value);
                }
            }

            xml.WriteEndElement();
        }

        xml.WriteEndElement();
        xml.WriteEndElement();
    }

    private static void WriteCell(XmlWriter xml, string reference, object value)
    {
        xml.WriteStartElement("c", Main);
        xml.WriteAttributeString("r", reference);
        if (value is string text)
        {
            // The text is stored in the cell itself, so the package needs no table of shared
            // strings.
            xml.WriteAttributeString("t", "inlineStr");
            xml.WriteStartElement("is", Main);
            xml.WriteStartElement("t", Main);
            // Without this attribute, spreadsheet programs may drop spaces at the start and end of
            // the text.
            xml.WriteAttributeString("xml", "space", null, "preserve");
            // Besides forbidden characters, this escapes text that already looks like an escape:
            // "_x0001_" becomes "_x005F_x0001_", which Unescape turns back into the same text.
            xml.WriteString(SheetText.Escape(text));
            xml.WriteEndElement();
            xml.WriteEndElement();
        }
        else
        {
            // A cell without a type attribute counts as a number, and the file format requires a
            // decimal point whatever the system culture is.
            xml.WriteElementString("v", Main, Convert.ToString(value, CultureInfo.InvariantCulture));
        }

        xml.WriteEndElement();
    }
}
