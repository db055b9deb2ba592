using System.Text.Json;

namespace FleetEngine;

/// <summary>JSON format of a material file.</summary>
internal sealed record MaterialSource
{
    public string Shader { get; init; } = "";

    public int? Queue { get; init; }

    public string[] Keywords { get; init; } = [];

    /// <summary>
    /// Shader property values by name: a number, an array of up to four numbers, a colour, or the path of a texture.
    /// </summary>
    public Dictionary<string, JsonElement> Values { get; init; } = [];
}
