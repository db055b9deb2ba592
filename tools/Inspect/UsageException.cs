namespace FleetClient.Inspect;

/// <summary>Invalid arguments. The message tells the user what to write instead.</summary>
public sealed class UsageException(string message) : Exception(message);
