/*
 * Answers platform requests locally, so the client runs without the platform. Login, Pay, Logout
 * and Quit each store the caller's callback in an inherited field, build a fixed JSON response and
 * hand both to SendReply, which sends the JSON as a message to the object that owns
 * QuorvexSdkCallBack. Analytics events go to the log, and the remaining methods do nothing or
 * return an empty string.
 */
using System.Text.Json.Nodes;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Replacement for systems without the publisher's platform. Every request succeeds immediately, with a test account.
/// Analytics events are written to the log.
/// </summary>
public sealed class QuorvexSdkDefault : QuorvexSdk
{
    private const string TestAccount = "10000001";

    public override void Init()
    {
    }

    /// <summary>
    /// The assignment inside the argument list runs before SendReply does, so loginEvent is already
    /// set when the message goes out. A null callback still overwrites the previous one, and then
    /// no message is sent. Numbers and flags are written as strings because LoginCallbackBean
    /// declares string fields.
    /// </summary>
    public override void Login(Action<string>? onLogin) => SendReply(
        nameof(QuorvexSdkCallBack.LoginCallBack), this.loginEvent = onLogin, new JsonObject
        {
            ["memo"] = "登录成功",
            ["status"] = "1",
            ["game"] = "fleet",
            ["adult"] = "1",
            ["type"] = "",
            ["channelNo"] = "110001",
            ["timestamp"] = "",
            ["statusCode"] = "0",
            ["isGuest"] = "",
            ["token"] = "0123456789abcdef0123456789abcdef",
            ["nickName"] = "",
            ["userId"] = TestAccount,
            ["userName"] = "captain",
            ["bind"] = "1",
            ["registTime"] = "1577836800",
        });

    /// <summary>
    /// The response ignores param: whatever is bought, money is "1".
    /// </summary>
    public override void Pay(string param, Action<string>? onPaid) => SendReply(
        nameof(QuorvexSdkCallBack.PayCallBack), this.payEvent = onPaid, new JsonObject
        {
            ["resultMsg"] = "支付成功",
            ["payNo"] = "",
            ["quorvexNo"] = "1",
            ["channelType"] = "",
            ["status"] = "1",
            ["ratio"] = "",
            ["resultCode"] = "",
            ["money"] = "1",
            ["provideState"] = "",
            ["payChannelName"] = "",
            ["extendInfo"] = "",
            ["payChannel"] = "",
        });

    public override void Logout(Action<string>? onLogout) => SendReply(
        nameof(QuorvexSdkCallBack.LogoutCallBack), this.logoutEvent = onLogout, new JsonObject { ["status"] = "1" });

    /// <summary>
    /// Both hasDialog and extraData are ignored, so no dialog delays the reply.
    /// </summary>
    public override void Quit(bool hasDialog, string extraData, Action<string>? onQuit) => SendReply(
        nameof(QuorvexSdkCallBack.QuitCallBack), this.quitEvent = onQuit, new JsonObject { ["status"] = "1" });

    public override void AccountCenter()
    {
    }

    public override void AccountCenter(string jsonString)
    {
    }

    public override void SwitchAccount(string type)
    {
    }

    public override void Helper()
    {
    }

    /// <summary>
    /// The result is an empty string, not an empty JSON object, so check it before parsing.
    /// </summary>
    public override string GetDeviceInfo(string encode) => "";

    public override void GetDeviceInfo(string encode, string callbackName)
    {
    }

    public override void ShowHelpPage()
    {
    }

    public override string GetProperties(PropEnum prop) => "";

    public override void ShushuReport(string eventKey, string eventValue) =>
        EngineLog.Info($"analytics: {eventKey} {eventValue}");

    /// <summary>
    /// Sends a response like a real platform: as a message to the callback object. Does nothing if nobody waits for it.
    /// </summary>
    private static void SendReply(string callbackName, Action<string>? callback, JsonObject data)
    {
        if (callback is not null)
        {
            // SendMessage finds the receiver by method name. Callers pass it with nameof, so
            // renaming a callback method can't leave a stale string here.
            QuorvexSdkCallBack.Init().Owner.SendMessage(callbackName, Orv.JsonHelper.ToJson(data));
        }
    }
}
