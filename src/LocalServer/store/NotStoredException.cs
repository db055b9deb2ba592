namespace FleetClient.LocalServer;

/// <summary>A change could not be written, such as to a full disk, and so doesn't count.</summary>
public sealed class NotStoredException(Exception cause) : Exception(cause.Message, cause);
