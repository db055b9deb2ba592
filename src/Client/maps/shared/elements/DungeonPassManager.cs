namespace FleetClient;

/// <summary>Parent of gates to other galaxies. No map contains any yet, but the legions' maps expect this object.</summary>
public sealed class DungeonPassManager : MapRootManager<DungeonPassManager>;
