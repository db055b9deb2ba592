/*
 * Pairs login event numbers with argument types, so that the compiler checks C# listeners and
 * raisers. The fields hold just a number; the listeners live in EventManager, which ignores those
 * added before its Init and drops the rest in Destroy.
 */
namespace FleetClient;

/// <summary>Events from the start of the login until the player enters the lobby.</summary>
public static class LoginEvents
{
    /// <summary>
    /// Has no argument, so an exception in one listener reaches the raiser and skips the remaining
    /// ones.
    /// </summary>
    public static readonly EventId QueueChanged = new(EventIdDefine.Login_UpdateQueueInfo);
    public static readonly EventId LoginProcessShown = new(EventIdDefine.Login_EnterLoginProcess_End);
    public static readonly EventId GameServerLoginSucceeded = new(EventIdDefine.Login_LoginGameServerSuccess);
    public static readonly EventId Reconnected = new(EventIdDefine.Login_S2CReconnect);
    public static readonly EventId ServerListReceived = new(EventIdDefine.Login2_ReceiveServerList);
    public static readonly EventId LoginServerReplied = new(EventIdDefine.LoginLoginServerResponse);
    /// <summary>
    /// The bool is part of the signature: a listener without arguments added under this number
    /// replaces those that take a bool.
    /// </summary>
    public static readonly EventId<bool> AntiAddictionChecked = new(EventIdDefine.S2CAntiAddictionCheck);
    public static readonly EventId<bool> AntiAddictionAuthenticated = new(EventIdDefine.S2CAntiAddictionAuth);
    public static readonly EventId AuthenticationStateChanged = new(EventIdDefine.AuthenticationStateChange);
    public static readonly EventId<bool> EnterHomeScene = new(EventIdDefine.EnterHomeScene);
    public static readonly EventId LoginStateChanged = new(EventIdDefine.Login2_LoginProcessStateChange);
    public static readonly EventId<bool> LoginReplied = new(EventIdDefine.Login2_LoginMsgBack);
    public static readonly EventId SdkLoggedIn = new(EventIdDefine.SdkLoginBackAutoLoginLoginServer);
}
