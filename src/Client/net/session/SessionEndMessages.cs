/*
 * Listens for kicks, network errors and failed connections and turns each into text for the
 * player. A kick also disconnects for good and drops the stored battle entry, while a failed
 * connection only shows a toast. The constructor subscribes and Dispose unsubscribes, so the owner
 * must dispose of it with the session.
 */
using PB;

namespace FleetClient;

/// <summary>Shows the player why the session has ended. Main thread only.</summary>
internal sealed class SessionEndMessages : IDisposable
{
    private readonly NetworkManager network;
    private readonly GameSession session;

    public SessionEndMessages(NetworkManager network, GameSession session)
    {
        (this.network, this.session) = (network, session);
        // Messages arrive here already decoded, so S2CKick gets the kick itself and not the raw
        // bytes.
        this.network.Listen<S2CKick>(ProtoIdDefine.LOGIN_KICK, S2CKick);
        NetworkEvents.ShowError.Listen(ShowNetworkError);
        NetworkEvents.ConnectFailed.Listen(ShowConnectError);
    }

    public void Dispose()
    {
        network.Listen<S2CKick>(ProtoIdDefine.LOGIN_KICK, S2CKick, isAdd: false);
        NetworkEvents.ShowError.Listen(ShowNetworkError, isAdd: false);
        NetworkEvents.ConnectFailed.Listen(ShowConnectError, isAdd: false);
    }

    private static void ShowNetworkError() => BackToLogin.ShowMessage("网络异常");

    private static void ShowConnectError() => Ports.Panels.ShowToast("服务器连接失败");

    private void S2CKick(S2CKick kick)
    {
        // A kick before login shows no reason, but the connection is still closed below.
        if (session.HaveLogin)
        {
            // Tells ShowMessage whether this is a logout: true for ACCOUNT_CONFLICT, false for
            // SERVER_BUSY and the rest.
            var isLogout = kick.reason == KickReason.ACCOUNT_CONFLICT;
            BackToLogin.ShowMessage(Describe(kick.reason), isLogout);
        }

        NetworkEvents.DisconnectPermanently.Raise();
        // The login is checked again after the event, so this sees any change that handlers have
        // made to it by then.
        if (session.HaveLogin)
        {
            Ports.Battle.ClearEnterMessage();
        }
    }

    private static string Describe(KickReason reason)
    {
        const string ServerClosedText = "服务器关闭， 即将返回登录界面。";
        switch (reason)
        {
            // A kick without a stated reason reads like a server shutdown.
            case KickReason.KR_NONE or KickReason.SERVER_SHUTDOWN:
                return ServerClosedText;
            case KickReason.ACCOUNT_CONFLICT:
                return "您的账号在其他设备登录了，即将返回登录界面。";
            case KickReason.KICK_BY_GM:
                return "您被GM踢下线了，即将返回登录界面。";
            case KickReason.ACCOUNT_BAN:
                return "您的账号被封禁了，即将返回登录界面。";
            case KickReason.SERVER_BUSY:
                return "服务器繁忙。";
            case KickReason.ANIANTIADDICTION_TIMEOUT:
                return "您已达到在线时长上限。";
            case KickReason.ANIANTIADDICTION_DURATION_LIMIT:
                return "限制时间段不允许体验游戏。";
            case KickReason.ANIANTIADDICTION_KICK_BY_GM:
                return "您被客服踢下线了，即将返回登录界面。";
            default:
                // Reached by any reason without a case above. TOKEN_ERROR is logged too, but gets
                // its own text; the others fall back to the closed server text, so the player
                // always sees a message.
                Logger.LogErrorUnlimited($"Kick : can not find data : kickReason({reason})");
                return reason == KickReason.TOKEN_ERROR ? "TOKEN不匹配" : ServerClosedText;
        }
    }
}
