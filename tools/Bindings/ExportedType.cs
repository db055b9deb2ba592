using Microsoft.CodeAnalysis;

namespace FleetClient.Bindings;

/// <summary>A type that is exported to scripts.</summary>
internal sealed class ExportedType(INamedTypeSymbol type, IReadOnlyList<string> chosen, Location? location)
{
    public INamedTypeSymbol Type { get; } = type;

    /// <summary>Names of the exported members. Empty exports all.</summary>
    public IReadOnlyList<string> Chosen { get; } = chosen;

    public Location? Place { get; } = location;
}
