using System.Text.Json;

namespace FleetEngine;

/// <summary>A material as it is stored.</summary>
internal sealed record MaterialSource
{
    public string Shader { get; init; } = "";

    public int? Queue { get; init; }

    public string[] Keywords { get; init; } = [];

    /// <summary>
    /// By the name of the shader's property: a number, up to four numbers, a colour, or the path of a texture.
    /// </summary>
    public Dictionary<string, JsonElement> Values { get; init; } = [];
}
