using Microsoft.CodeAnalysis;

namespace FleetClient.Bindings;

/// <summary>A type that scripts see.</summary>
internal sealed class Offer(INamedTypeSymbol type, IReadOnlyList<string> chosen, Location? place)
{
    public INamedTypeSymbol Type { get; } = type;

    /// <summary>The only members that scripts see; empty for all.</summary>
    public IReadOnlyList<string> Chosen { get; } = chosen;

    public Location? Place { get; } = place;
}
