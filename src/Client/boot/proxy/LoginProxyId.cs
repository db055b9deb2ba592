namespace FleetClient;

/// <summary>Command ids of the login proxy and login servers.</summary>
public static class LoginProxyId
{
    public const int RequestServerList = 20001;
    public const int AccountAuthentication = 20002;

    /// <summary>Request: <see cref="C2SSDKAuth"/>. Response: <see cref="AuthResult"/>.</summary>
    public const int LoginBySDK = 40000;

    /// <summary>Request: <see cref="C2SAuth"/>. Response: <see cref="AuthResult"/>.</summary>
    public const int LoginNoSDK = 40001;

    /// <summary>Request: <see cref="C2SLoginProxyData"/>. Response: <see cref="S2CLoginProxyData"/>.</summary>
    public const int LoginProxy = 40007;

    /// <summary>Request: <see cref="C2SGetNoticeInfo"/>. Response: a list of <see cref="ClusterNotice"/>.</summary>
    public const int Notice = 40008;

    /// <summary>Request: <see cref="HotUpdateClientInfo"/>. Response: text.</summary>
    public const int HotupdateLogUpload = 70011;
}
