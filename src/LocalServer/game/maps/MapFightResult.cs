namespace FleetClient.LocalServer;

/// <summary>Result of a fight between two fleets.</summary>
/// <param name="Points">Remaining hit points, by entity id of the ship. Ships that are missing keep theirs.</param>
/// <param name="LeftReplay">The replay from the left fleet's point of view; null if there is none.</param>
/// <param name="RightReplay">The same for the right fleet.</param>
public sealed record MapFightResult(
    IReadOnlyDictionary<int, int> Points, MapReplay? LeftReplay = null, MapReplay? RightReplay = null);

/// <summary>Id and URL of a replay.</summary>
public sealed record MapReplay(string Id, string Address);
