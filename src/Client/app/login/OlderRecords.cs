/*
 * Holds plain records for a server list reply and for an account login with its response; they
 * have fields only, without checks or logic.
 */
namespace FleetClient;

// Data types of an older server list. Unused by the client, but scripts may name them.

[Scripted]
public sealed class RequestServerListResponseDF
{
    public GameConfig? gameConfig;
    public List<LoginServerInfo>? serverList;
}

[Scripted]
public sealed class GameConfig
{
    public int gameId;
    public int platformId;
}

[Scripted]
public sealed class AccountAuthenticationRequestDF
{
    public string? accountName;
    public int serverId;
}

[Scripted]
public sealed class AccountResponseDF
{
    /// <summary>
    /// Numbers start at 0 and flags at false, so an unset accountId or authStatus can't be told
    /// from a received 0 or false.
    /// </summary>
    public long accountId;
    public string? accountName;
    public bool authStatus;
    public string? cryptoKey;
    public string? loginCode;
    public long loginCodeExpires;
    public AppInfo? optimalApp;
    public string? failCause;
    public bool antiAddiction;
}

[Scripted]
public sealed class OptimalApp
{
    public string? host;
    public int onlineCount;
    public int onlineLimit;
    public int port;
    public int serverId;
}
