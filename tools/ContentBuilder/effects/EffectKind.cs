using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using FleetEngine;

namespace FleetClient.ContentBuilder;

/// <summary>
/// Template of effects, with its own materials. Placeholders: "$color", "$pale" and "$deep" for the effect's colour and a
/// lighter and a darker one, followed by two digits for the opacity; "$Line" for the material "Line".
/// </summary>
internal sealed partial class EffectKind(string file)
{
    private const string Materials = "Materials";

    private static readonly JsonDocumentOptions jsonOptions =
        new() { AllowTrailingCommas = true, CommentHandling = JsonCommentHandling.Skip };

    private readonly string templateText = File.ReadAllText(file);

    /// <param name="materialPath">Asset path of the materials, without their names.</param>
    /// <param name="density">Fraction of the particles to keep, for lower quality levels.</param>
    public (JsonObject Template, IEnumerable<KeyValuePair<string, JsonNode?>> Materials) Build(
        Color color, string materialPath, float density)
    {
        var coloredText = NameRegex().Replace(templateText, match => match.Groups[1].Value switch
        {
            "color" => ReplaceColor(color, match),
            "pale" => ReplaceColor(Color.Lerp(color, Color.White, 0.6f), match),
            "deep" => ReplaceColor(Color.Lerp(color, Color.Black, 0.5f), match),
            var material => $"\"{materialPath}_{material}.mat\"",
        });
        var template = JsonNode.Parse(coloredText, null, jsonOptions)!.AsObject();
        ReduceParticles(template, density);
        var materials = template[Materials]?.DeepClone().AsObject() ?? [];
        template.Remove(Materials);
        return (template, materials);
    }

    private static string ReplaceColor(Color color, Match match)
    {
        return $"\"#{Part(color.R)}{Part(color.G)}{Part(color.B)}{match.Groups[2].Value}\"";

        static string Part(float value) =>
            ((int)MathF.Round(Math.Clamp(value, 0, 1) * 255)).ToString("X2", CultureInfo.InvariantCulture);
    }

    private static void ReduceParticles(JsonNode? node, float density)
    {
        switch (node)
        {
            case JsonArray array:
                foreach (var item in array)
                {
                    ReduceParticles(item, density);
                }

                break;
            case JsonObject properties:
                foreach (var (name, value) in properties.ToList())
                {
                    if (name is "Count" or "RateOverTime" && value is JsonValue particleCount
                        && particleCount.GetValue<double>() > 1)
                    {
                        properties[name] = Math.Ceiling(particleCount.GetValue<double>() * density);
                    }
                    else
                    {
                        ReduceParticles(value, density);
                    }
                }

                break;
        }
    }

    [GeneratedRegex("\"\\$([A-Za-z]+?)([0-9A-F]{2})?\"")]
    private static partial Regex NameRegex();
}
