namespace FleetClient.Game;

/// <summary>The command line makes no sense; the message names the culprit.</summary>
internal sealed class UsageException(string message) : Exception(message);
