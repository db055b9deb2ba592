namespace FleetClient;

/// <summary>A cluster of game servers in the login's server list.</summary>
[Scripted]
public sealed class LoginServerInfo
{
    public string name = "";
    public string loginSite = "";

    public int zoneId;

    public LoginServerStatusEnum status;
    public int onlineCount;
    public int sourceIndex;
}
