using FleetEngine;

namespace FleetClient.ContentBuilder;

/// <summary>Source file of an asteroid (.rock).</summary>
internal sealed record AsteroidRecipe
{
    /// <summary>Approximate radius, in world units.</summary>
    public float Scale { get; init; } = 10f;

    public RockRecipe Rock { get; init; } = new();
}
