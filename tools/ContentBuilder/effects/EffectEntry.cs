using System.Numerics;
using FleetEngine;

namespace FleetClient.ContentBuilder;

/// <summary>An effect in an effect list (.effects).</summary>
internal sealed record EffectEntry
{
    /// <summary>Name of the template in "effects/kinds".</summary>
    public string Kind { get; init; } = "";

    public Color Color { get; init; } = Color.Hex("#4FC8FF");

    /// <summary>Colour of the variant for enemies. Transparent creates no such variant.</summary>
    public Color Foe { get; init; } = Color.Clear;

    /// <summary>Scale. Templates are one unit in size.</summary>
    public float Size { get; init; } = 1f;

    /// <summary>Position relative to the object that shows the effect. Only applied if <see cref="Size"/> isn't 1.</summary>
    public Vector3 At { get; init; }

    /// <summary>Duration in seconds. 0 plays until the effect is stopped.</summary>
    public float Seconds { get; init; }

    /// <summary>Template of a light that the effect casts. Empty for none.</summary>
    public string Light { get; init; } = "";
}
