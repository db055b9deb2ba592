using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Orv;

/// <summary>Reads and writes the timeline files of skills, in which each record says its class.</summary>
public static class SkillTimeline
{
    private static readonly JsonSerializerOptions options = new()
    {
        IncludeFields = true,
        WriteIndented = true,
        NewLine = "\n",
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        ReferenceHandler = ReferenceHandler.Preserve,
        Converters = { new TimelineListJson() },
    };

    /// <exception cref="JsonException">It is no timeline, or asks for a class that timelines don't have.</exception>
    public static XPlayCutSceneData Read(ReadOnlySpan<byte> file)
    {
        try
        {
            return JsonSerializer.Deserialize<XPlayDirectableData>(file, options) as XPlayCutSceneData
                ?? throw new JsonException("There is no timeline in it.");
        }
        catch (NotSupportedException error)
        {
            throw new JsonException("A record in it doesn't say its class.", error);
        }
    }

    public static string Write(XPlayCutSceneData timeline) =>
        JsonSerializer.Serialize<XPlayDirectableData>(timeline, options);
}
