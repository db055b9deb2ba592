namespace FleetClient.LocalServer;

/// <summary>Result of a fight between two fleets.</summary>
/// <param name="Points">Remaining hit points, by entity id of the ship. Ships that are missing keep theirs.</param>
/// <param name="LogId">Id of the replay; null if there is none.</param>
/// <param name="LogAddress">URL of the replay; null if there is none.</param>
public sealed record MapFightResult(
    IReadOnlyDictionary<int, int> Points, string? LogId = null, string? LogAddress = null);
