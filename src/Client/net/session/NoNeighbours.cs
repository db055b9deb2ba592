namespace FleetClient;

/// <summary>The network on its own.</summary>
internal sealed class NoNeighbours : ISessionNeighbours;
