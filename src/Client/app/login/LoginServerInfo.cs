namespace FleetClient;

/// <summary>A cluster of game servers, as the login lists it.</summary>
public sealed class LoginServerInfo
{
    public string name = "";
    public string loginSite = "";

    /// <summary>The cluster's id.</summary>
    public int zoneId;

    public LoginServerStatusEnum status;
    public int onlineCount;
    public int sourceIndex;
}
