namespace FleetClient;

/// <summary>No address belongs to this host name.</summary>
internal sealed class UnknownHostException(string host) : Exception($"ip is invalid : ({host})");
