/*
 * Resumes a session on a new connection and handles the server's decision to end one. C2SReconnect
 * stops the heartbeat and sends the token of the last login, or logs in afresh if there was none.
 * S2CReconnect then continues through GoOn, checks for a battle in GoOnAnew, or sends the player
 * back with a reason. S2CKick shows its reason and disconnects for good.
 */
using PB;

namespace FleetClient;

// How a session goes on after its connection was lost, or ends.
public sealed partial class NetworkManager
{
    /// <summary>Takes up the session on a new connection.</summary>
    public void C2SReconnect()
    {
        // Stops the heartbeat while the session is in doubt; GoOn or an accepted login starts it
        // again.
        EventManager.Instance.TriggerEvent(EventIdDefine.Network_HeartBeat_Start, false);
        // Without an accepted login there is nothing to resume, so the full login runs instead.
        if (!m_haveLogin)
        {
            C2SLogin();
            return;
        }

        // One that got lost with another connection would keep this one from being sent.
        m_weekNetComp.ForgetWaiting(ProtoIdDefine.LOGIN_RECONNECT);
        // The token is the one S2CLogin stored from the server's reply, not the account token that
        // C2SLogin sends.
        SendMessage(ProtoIdDefine.LOGIN_RECONNECT, new C2SReconnect
        {
            accountId = Neighbours.AccountId,
            lastPushIndex = LastPushIndex,
            token = m_token,
        });
    }

    private void S2CReconnect(NetMsg msg)
    {
        if (ProtobufNetUtil.Deserialize<S2CReconnect>(msg.m_msgBodyBytes) is not { } reply)
        {
            return;
        }

        switch (reply.result)
        {
            case ReconnectResult.RECONNECT_SUCCESS:
                // Closes both kinds of waiting display without asking which one is up.
                HideWaiting(WaitTypeEnum.ReconnectNet);
                HideWaiting(WaitTypeEnum.ReconnectNoNet);
                GoOn();
                RecreateKcp();
                break;
            case ReconnectResult.RELOGIN_SUCCESS:
                GoOnAnew();
                break;
            default:
                UtilCS.ShowTipsReturnToMainScene(Describe(reply.result));
                break;
        }
    }

    private static string Describe(ReconnectResult result) => result switch
    {
        ReconnectResult.ACCOUNT_NOT_EXIST => "账号不存在",
        ReconnectResult.TOKEN_NOT_MATCH => "TOKEN不匹配",
        ReconnectResult.TOKEN_EXPIRATION => "TOKEN过期",
        ReconnectResult.CLIENT_ADDRESS_CHANGE => "客户端地址已经变更",
        ReconnectResult.ACCOUNT_BANED => "账号被封禁",
        _ => "重登失败",
    };

    private static void HideWaiting(WaitTypeEnum kind) =>
        EventManager.Instance.TriggerEvent(EventIdDefine.WaitType_Change, kind, false);

    private static void GoOn()
    {
        EventManager.Instance.TriggerEvent(EventIdDefine.Network_HeartBeat_Start, true);
        EventManager.Instance.TriggerEvent(EventIdDefine.Login_S2CReconnect);
    }

    /// <summary>The server has forgotten the session and begun another one, in which a battle can't go on.</summary>
    private void GoOnAnew()
    {
        // Must be read before the data is cleared, since clearing could wipe the trace of the
        // pending request.
        var isEnteringBattle = IsWaitingProto(ProtoIdDefine.FIGHT_ENTER);
        m_weekNetComp.ClearWeekNetData();
        // Covers a battle being requested, one already entered and the guide battle; in any of
        // them the player is sent back instead of going on.
        if (isEnteringBattle || Neighbours.IsEnterBattle() || Neighbours.IsBattleGuide())
        {
            // Describe has no entry of its own for RELOGIN_SUCCESS, so the player sees its default
            // text.
            UtilCS.ShowTipsReturnToMainScene(Describe(ReconnectResult.RELOGIN_SUCCESS));
            EventManager.Instance.TriggerEvent(EventIdDefine.Network_DisconnectAndNotReconnect);
        }
        else
        {
            GoOn();
        }
    }

    private void S2CKick(NetMsg msg)
    {
        // Without a login there is no session to explain, so the kick only disconnects. An
        // unreadable message shows no text either but still takes the steps below.
        if (m_haveLogin && ProtobufNetUtil.Deserialize<S2CKick>(msg.m_msgBodyBytes) is { } kick)
        {
            // Only an account conflict counts as a logout; ACCOUNT_BAN, for example, passes false.
            var isLogout = kick.reason == KickReason.ACCOUNT_CONFLICT;
            UtilCS.ShowTipsReturnToMainScene(Describe(kick.reason), isLogout);
        }

        EventManager.Instance.TriggerEvent(EventIdDefine.Network_DisconnectAndNotReconnect);
        if (m_haveLogin)
        {
            Neighbours.ForgetFightEnter();
        }
    }

    private static string Describe(KickReason reason)
    {
        const string Closed = "服务器关闭， 即将返回登录界面。";
        switch (reason)
        {
            case KickReason.KR_NONE or KickReason.SERVER_SHUTDOWN:
                return Closed;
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
                // Reasons without a case are logged and still get a text. TOKEN_ERROR is one of
                // them: it is logged, then borrows the wording of the reconnect result, while the
                // others read as a closed server.
                Logger.LogErrorUnlimited($"Kick : can not find data : kickReason({reason})");
                return reason == KickReason.TOKEN_ERROR ? Describe(ReconnectResult.TOKEN_NOT_MATCH) : Closed;
        }
    }
}
