namespace FleetClient.LocalServer;

/// <summary>
/// Thrown when a change couldn't be saved, for example because the disk is full. The change is then undone.
/// </summary>
public sealed class SaveFailedException(Exception cause) : Exception(cause.Message, cause);
