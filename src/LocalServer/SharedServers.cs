namespace FleetClient.LocalServer;

/// <summary>What leads to the servers of another game on this machine.</summary>
/// <param name="LoginKey">The key that they ask for: never logged.</param>
public sealed record SharedServers(string ProxyUrl, string LoginKey, int GamePort)
{
    public LaunchSettings Launch => new() { ProxyUrl = ProxyUrl, LoginKey = LoginKey };

    /// <summary>Has them keep the battles of this game, as <see cref="LocalServices.RecordBattles"/> does.</summary>
    public void RecordBattles() => BattleNews.GoTo(news => _ = HttpClientHelper.PostAsync(
        new Uri(new Uri(ProxyUrl), LocalWeb.BattlePath).ToString(),
        LoginRequestHttpDataFormat.Create(0, news, LoginKey).ToString()));

    public override string ToString() => ProxyUrl;
}
