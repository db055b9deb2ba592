namespace FleetClient;

/// <summary>Thrown when the address of a host name can't be found.</summary>
internal sealed class UnknownHostException(string host) : Exception($"ip is invalid : ({host})");
