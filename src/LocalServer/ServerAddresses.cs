namespace FleetClient.LocalServer;

/// <summary>Addresses of the servers of another game on this machine.</summary>
/// <param name="LoginKey">Key for signing login requests. Must not be logged.</param>
public sealed record ServerAddresses(string ProxyUrl, string LoginKey, int GamePort)
{
    public LaunchSettings Launch => new() { ProxyUrl = ProxyUrl, LoginKey = LoginKey };

    /// <summary>
    /// Reports the battles of this game to the other game's servers, like <see cref="LocalServers.ReportBattles"/>.
    /// </summary>
    public void ReportBattles() => BattleNews.ReportTo(report => _ = HttpClientHelper.PostAsync(
        new Uri(new Uri(ProxyUrl), LocalHttpServer.BattlePath).ToString(),
        LoginRequestHttpDataFormat.Create(0, report, LoginKey).ToString()));

    public override string ToString() => ProxyUrl;
}
