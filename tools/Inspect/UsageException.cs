namespace FleetClient.Inspect;

/// <summary>The caller asked for something that is not there; the message says what to write instead.</summary>
public sealed class UsageException(string message) : Exception(message);
