using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Orv;

/// <summary>Reads and writes skill timelines as JSON. Each object contains the name of its class.</summary>
public static class SkillTimelineSerializer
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

    /// <exception cref="JsonException">
    /// The file is no timeline, or contains a class that isn't allowed in timelines.
    /// </exception>
    public static XPlayCutSceneData Read(ReadOnlySpan<byte> file)
    {
        try
        {
            return JsonSerializer.Deserialize<XPlayDirectableData>(file, options) as XPlayCutSceneData
                ?? throw new JsonException("The skill file contains no timeline.");
        }
        catch (NotSupportedException error)
        {
            throw new JsonException("A record of the skill file has no class name.", error);
        }
    }

    public static string Write(XPlayCutSceneData timeline) =>
        JsonSerializer.Serialize<XPlayDirectableData>(timeline, options);
}
