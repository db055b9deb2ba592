namespace FleetClient.Game;

/// <summary>The command line is invalid. The message names the wrong option.</summary>
internal sealed class UsageException(string message) : Exception(message);
