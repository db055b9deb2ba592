namespace FleetClient.Game;

/// <summary>The tour can't go on; the message tells a developer what a player would see.</summary>
internal sealed class StuckException(string message) : Exception(message);
