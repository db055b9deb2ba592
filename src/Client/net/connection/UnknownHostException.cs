namespace FleetClient;

/// <summary>The host name can't be resolved.</summary>
internal sealed class UnknownHostException(string host) : Exception($"ip is invalid : ({host})");
