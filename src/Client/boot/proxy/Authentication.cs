namespace FleetClient;

/// <summary>
/// Device information for logins. Fields that only the publisher's platform can provide are null without it.
/// </summary>
public sealed class ClientInfo
{
    public string device = "";
    public string osType = "";
    public string? osVersion;
    public string? imei;
    public string? terminInfo;
    public string? mac;
    public int netsp;
    public string edition = "";
    public string sdkVersion = "";
    public string media = "";
    public string extend = "";
}

/// <summary>Login request through the publisher's platform.</summary>
public sealed class C2SSDKAuth
{
    public string userId = "";
    public string game = "";
    public string channelNo = "";
    public string token = "";
    public int serverId;
    public ClientInfo? clientInfo;
}

/// <summary>Login request with account and password.</summary>
public sealed class C2SAuth
{
    public string accountName = "";
    public string password = "";
    public int serverId;
    public ClientInfo? clientInfo;
}

public sealed class AuthResult
{
    /// <summary>Value of <see cref="auth"/> that means that the login was rejected.</summary>
    public const int Rejected = 2;

    public long accountId { get; set; }

    public string accountName { get; set; } = "";

    public int auth { get; set; }

    public int loginNodeId { get; set; }

    public string token { get; set; } = "";

    /// <summary>Address of the game server that the client should connect to.</summary>
    public AppInfo? optimalApp { get; set; }

    public bool accountBan { get; set; }

    public bool loginwaylay { get; set; }

    public string loginWaylayNotice { get; set; } = "";
}

/// <summary>Address and load of a game server.</summary>
public sealed class AppInfo
{
    public int serverId { get; set; }

    public int appIndex { get; set; }

    public int logicServerId { get; set; }

    public string host { get; set; } = "";

    public int port { get; set; }

    public int onlineCount { get; set; }

    public int onlineLimit { get; set; }

    public long serverTime { get; set; }
}
