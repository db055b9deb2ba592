namespace FleetClient;

/// <summary>The shell on its own.</summary>
internal sealed class NoShellNeighbours : IShellNeighbours;
