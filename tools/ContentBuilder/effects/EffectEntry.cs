using System.Numerics;
using FleetEngine;

namespace FleetClient.ContentBuilder;

/// <summary>An effect in one line.</summary>
internal sealed record EffectEntry
{
    /// <summary>What it looks like: a file in "effects/kinds".</summary>
    public string Kind { get; init; } = "";

    public Color Color { get; init; } = Color.Hex("#4FC8FF");

    /// <summary>The variant for enemies; none while it is transparent.</summary>
    public Color Foe { get; init; } = Color.Clear;

    /// <summary>Kinds are drawn one unit large.</summary>
    public float Size { get; init; } = 1f;

    /// <summary>Where it stands on what shows it.</summary>
    public Vector3 At { get; init; }

    /// <summary>How long it plays; 0 for one without end.</summary>
    public float Seconds { get; init; }

    /// <summary>The template of a light that it throws.</summary>
    public string Light { get; init; } = "";
}
