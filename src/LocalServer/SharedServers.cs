namespace FleetClient.LocalServer;

/// <summary>What leads to the servers of another game on this machine.</summary>
/// <param name="LoginKey">The key that they ask for: never logged.</param>
public sealed record SharedServers(string ProxyUrl, string LoginKey, int GamePort)
{
    public LaunchSettings Launch => new() { ProxyUrl = ProxyUrl, LoginKey = LoginKey };

    public override string ToString() => ProxyUrl;
}
