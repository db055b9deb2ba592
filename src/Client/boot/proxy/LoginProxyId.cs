namespace FleetClient;

/// <summary>The commands that the login proxy and the login sites of clusters take.</summary>
public static class LoginProxyId
{
    public const int RequestServerList = 20001;
    public const int AccountAuthentication = 20002;

    /// <summary><see cref="C2SSDKAuth"/>, answered by <see cref="AuthResult"/>.</summary>
    public const int LoginBySDK = 40000;

    /// <summary><see cref="C2SAuth"/>, answered by <see cref="AuthResult"/>.</summary>
    public const int LoginNoSDK = 40001;

    /// <summary><see cref="C2SLoginProxyData"/>, answered by <see cref="S2CLoginProxyData"/>.</summary>
    public const int LoginProxy = 40007;

    /// <summary><see cref="C2SGetNoticeInfo"/>, answered by a list of <see cref="ClusterNotice"/>.</summary>
    public const int Notice = 40008;

    /// <summary><see cref="HotUpdateClientInfo"/>, answered by a text.</summary>
    public const int HotupdateLogUpload = 70011;
}
