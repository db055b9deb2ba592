namespace FleetClient;

/// <summary>The parent of gates that lead on to other galaxies. No map has any yet, but those of legions look for it.</summary>
public sealed class DungeonPassManager : MapRootManager<DungeonPassManager>;
