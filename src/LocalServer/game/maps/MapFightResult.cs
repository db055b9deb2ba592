namespace FleetClient.LocalServer;

/// <summary>How a fight between two fleets has ended.</summary>
/// <param name="Points">What each ship has left, by its number on the map. Those that are missing are as before.</param>
/// <param name="LogId">The number of the record; none when nobody has written one.</param>
/// <param name="LogAddress">Where the record can be had.</param>
public sealed record MapFightResult(
    IReadOnlyDictionary<int, int> Points, string? LogId = null, string? LogAddress = null);
