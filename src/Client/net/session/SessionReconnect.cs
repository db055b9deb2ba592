using PB;

namespace FleetClient;

/// <summary>Resumes the session on a new connection, if the server still has it. Main thread only.</summary>
internal sealed class SessionReconnect : IDisposable
{
    private readonly NetworkManager network;
    private readonly GameSession session;
    private readonly WeekNetComp weekNetComp;

    public SessionReconnect(NetworkManager network, GameSession session, WeekNetComp weekNetComp)
    {
        (this.network, this.session, this.weekNetComp) = (network, session, weekNetComp);
        this.network.Listen<S2CReconnect>(ProtoIdDefine.LOGIN_RECONNECT, S2CReconnect);
    }

    /// <summary>True if the reply starts a new session because the server no longer has the old one. Thread-safe.</summary>
    public static bool IsNewSession(ReadOnlySpan<byte> reply)
    {
        try
        {
            return ProtobufNetUtil.Decode<S2CReconnect>(reply).result == ReconnectResult.RELOGIN_SUCCESS;
        }
        catch (Exception exception) when (ProtobufNetUtil.IsMalformed(exception, typeof(S2CReconnect)))
        {
            return false; // the message handler reports the error
        }
    }

    /// <summary>Sends the request to resume the session after reconnecting.</summary>
    public void C2SReconnect()
    {
        NetworkEvents.StartHeartBeat.Raise(false);

        // Remove an unanswered request of the previous connection: it would block this one.
        weekNetComp.RemoveWaiting(session.HaveLogin ? ProtoIdDefine.LOGIN_RECONNECT : ProtoIdDefine.LOGIN_LOGIN);
        if (!session.HaveLogin)
        {
            session.C2SLogin();
            return;
        }

        network.SendMessage(ProtoIdDefine.LOGIN_RECONNECT, new C2SReconnect
        {
            accountId = Ports.Account.AccountId,
            lastPushIndex = network.LastPushIndex,
            token = session.Token,
        });
    }

    public void Dispose() => network.Listen<S2CReconnect>(ProtoIdDefine.LOGIN_RECONNECT, S2CReconnect, isAdd: false);

    private static void HideWaiting(WaitTypeEnum waitType) =>
        NetworkEvents.ShowWaiting.Raise(waitType, false);

    private static void ResumeSession()
    {
        NetworkEvents.StartHeartBeat.Raise(true);
        LoginEvents.Reconnected.Raise();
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

    private void S2CReconnect(S2CReconnect reply)
    {
        switch (reply.result)
        {
            case ReconnectResult.RECONNECT_SUCCESS:
                HideWaiting(WaitTypeEnum.ReconnectNet);
                HideWaiting(WaitTypeEnum.ReconnectNoNet);
                ResumeSession();
                network.RecreateKcp();
                break;
            case ReconnectResult.RELOGIN_SUCCESS when !CanContinueInNewSession():
            case not ReconnectResult.RELOGIN_SUCCESS:
                OnRejected(reply.result);
                break;
            default:
                var pendingRequests = network.GetWaitingNetMsgIdString();
                Logger.LogWarning($"A new session was started, so pending requests get no reply. {pendingRequests}");
                var isEntering = network.IsWaitingProto(ProtoIdDefine.LOGIN_INITIALIZED);
                weekNetComp.ClearWeekNetData();
                ResumeSession();
                if (isEntering)
                {
                    network.C2SInitialized(); // the loading screen waits for the reply
                }

                break;
        }
    }

    /// <summary>
    /// True if the game can continue in a new session after the server has lost the old one. Impossible during a battle, and
    /// while one begins or ends, because the request for it is lost.
    /// </summary>
    private bool CanContinueInNewSession() => !network.IsWaitingProto(ProtoIdDefine.FIGHT_ENTER)
        && !network.IsWaitingProto(ProtoIdDefine.FIGHT_OVER)
        && !Ports.Battle.NeedsServer && !Ports.Battle.IsGuide;

    /// <summary>
    /// Ends the session after a rejected reconnect. Clears all waiting requests: resending them would reconnect and be
    /// rejected again.
    /// </summary>
    private void OnRejected(ReconnectResult result)
    {
        weekNetComp.ClearWeekNetData();
        BackToLogin.ShowMessage(Describe(result));
        NetworkEvents.DisconnectPermanently.Raise();
    }
}
