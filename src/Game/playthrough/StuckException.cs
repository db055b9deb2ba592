namespace FleetClient.Game;

/// <summary>The playthrough can't continue. The message contains the visible texts.</summary>
internal sealed class StuckException(string message) : Exception(message);
