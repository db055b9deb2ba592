using FleetEngine;

namespace FleetClient.ContentBuilder;

/// <summary>An asteroid in a few numbers.</summary>
internal sealed record AsteroidRecipe
{
    /// <summary>About its radius.</summary>
    public float Scale { get; init; } = 10f;

    public RockRecipe Rock { get; init; } = new();
}
