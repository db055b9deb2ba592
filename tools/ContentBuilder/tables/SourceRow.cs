using System.Text.Json;

namespace FleetClient.ContentBuilder;

/// <summary>A row of a source file: its line number and its cells.</summary>
internal sealed record SourceRow(int Line, IReadOnlyList<SourceCell> Cells)
{
    /// <summary>
    /// Reads the rows of a file, which must be a JSON array of objects. Comments and trailing commas are allowed. Other
    /// errors throw a <see cref="JsonException"/> with the line number.
    /// </summary>
    public static List<SourceRow> ReadAll(ReadOnlySpan<byte> json)
    {
        var reader = new Utf8JsonReader(json, new JsonReaderOptions
        {
            CommentHandling = JsonCommentHandling.Skip,
            AllowTrailingCommas = true,
        });
        var rows = new List<SourceRow>();
        reader.Read();
        Require(JsonTokenType.StartArray, "The file must contain an array of rows.", ref reader, json);
        while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
        {
            Require(JsonTokenType.StartObject, "A row must be an object with column names as keys.", ref reader, json);
            var line = GetLineNumber(reader, json);
            var cells = new List<SourceCell>();
            while (reader.Read() && reader.TokenType != JsonTokenType.EndObject)
            {
                var column = reader.GetString()!;
                reader.Read();
                cells.Add(new SourceCell(column, GetLineNumber(reader, json), JsonElement.ParseValue(ref reader)));
            }

            rows.Add(new SourceRow(line, cells));
        }

        // Throws if there is more after the end. Otherwise rows after a misplaced bracket would be lost silently.
        reader.Read();
        return rows;
    }

    private static void Require(JsonTokenType type, string message, ref Utf8JsonReader reader, ReadOnlySpan<byte> json)
    {
        if (reader.TokenType != type)
        {
            throw new JsonException(message, path: null, GetLineNumber(reader, json) - 1, bytePositionInLine: null);
        }
    }

    private static int GetLineNumber(in Utf8JsonReader reader, ReadOnlySpan<byte> json) =>
        json[..(int)reader.TokenStartIndex].Count((byte)'\n') + 1;
}

internal sealed record SourceCell(string Column, int Line, JsonElement Value);
