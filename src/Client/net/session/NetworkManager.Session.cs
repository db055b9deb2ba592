/*
 * Covers a session from login to the running game. BeginSession subscribes to the events and
 * server messages, and EndSession undoes this. C2SLogin sends the account, and S2CLogin either
 * opens the queue or records the login and calls EnterGame, which leads to the film or to
 * Transfer. Once the scripts run, C2SInitialized tells the server, and its answer opens the gate
 * for delivery. The rest of the client is reached only through Neighbours and events.
 */
using Orv;
using Orv.Config;
using PB;
using FleetEngine;

namespace FleetClient;

// The session with the game server: login, entering the game, and what the server says about both.
public sealed partial class NetworkManager
{
    /// <summary>
    /// One object serves all notices; C2SSwitchFB sets its state anew before each send.
    /// </summary>
    private readonly C2SSwitchFB m_c2sSwitchFB = new();
    /// <summary>
    /// Kept for the guide step that EnterGame needs. A queue reply is stored too, so a value here
    /// does not prove that the login was accepted; m_haveLogin does.
    /// </summary>
    private S2CLogin? m_s2cLogin;

    /// <summary>Whether the log switch has been taken from the scripts.</summary>
    private bool isInitLua;

    public bool m_haveLogin { get; set; }

    /// <summary>Proves at a reconnect who the player is. A secret: never logged.</summary>
    public string m_token { get; set; } = "";

    /// <summary>Asks the server to let the player in, and forgets the session before.</summary>
    public void C2SLogin()
    {
        // An earlier login request is still open, so a further one ends the session instead of
        // being sent.
        if (IsWaitingProto(ProtoIdDefine.LOGIN_LOGIN))
        {
            EndSessionWithError();
            return;
        }

        // The old waiting data and login go first; done after the send, this could erase traces of
        // the new request.
        m_weekNetComp.ClearWeekNetData();
        ForgetLogin();
        SendMessage(ProtoIdDefine.LOGIN_LOGIN, new C2SLogin
        {
            accountId = Neighbours.AccountId,
            token = Neighbours.Token,
            loginNodeId = Neighbours.LoginNodeId,
        });
    }

    /// <summary>Shows a new player the opening film; everybody else goes straight into the game.</summary>
    public void EnterGame()
    {
        // With the guide switched off, the config is neither loaded nor searched.
        if (XmlSetting.Instance.m_isStartGuide && IsAtFirstGuideStep())
        {
            Neighbours.PlayBeginVideo();
        }
        else
        {
            Transfer().Coroutine();
        }
    }

    /// <summary>Tells the server that the scripts have started and every message may come.</summary>
    public void C2SInitialized() => SendMessage(ProtoIdDefine.LOGIN_INITIALIZED, new C2SInitialized());

    /// <summary>Tells the server that the application went to the background or came back.</summary>
    public void C2SSwitchFB(bool isPause)
    {
        // Going to the background sends 0, coming back sends 1.
        m_c2sSwitchFB.state = isPause ? 0 : 1;
        SendMessage(ProtoIdDefine.ROLE_SWITCH_FB, m_c2sSwitchFB);
    }

    /// <summary>
    /// Needs a matching EndSession: beginning twice without one would subscribe the handlers again.
    /// </summary>
    private void BeginSession()
    {
        ForgetLogin();
        EventManager.Instance.AddListener(EventIdDefine.Network_ShowErrorMsgBox, ShowErrorMsgBox);
        EventManager.Instance.AddListener(EventIdDefine.Network_ConnectFail, ShowConnectFail);
        EventManager.Instance.AddListener<bool>(EventIdDefine.Comon_App_Pause, C2SSwitchFB);
        foreach (var (protoId, listener) in SessionListeners())
        {
            AddListener(protoId, listener);
        }
    }

    /// <summary>
    /// Mirrors BeginSession, so a listener added there has to be removed here as well.
    /// </summary>
    private void EndSession()
    {
        EventManager.Instance.RemoveListener(EventIdDefine.Network_ShowErrorMsgBox, ShowErrorMsgBox);
        EventManager.Instance.RemoveListener(EventIdDefine.Network_ConnectFail, ShowConnectFail);
        EventManager.Instance.RemoveListener<bool>(EventIdDefine.Comon_App_Pause, C2SSwitchFB);
        foreach (var (protoId, listener) in SessionListeners())
        {
            RemoveListener(protoId, listener);
        }

        ForgetLogin();
        // Lets the next session ask the scripts about logging again.
        isInitLua = false;
    }

    /// <summary>
    /// Both BeginSession and EndSession walk this list, so a new server message needs only one
    /// entry. Each call builds new delegates, but they equal the earlier ones because object and
    /// method are the same.
    /// </summary>
    private IEnumerable<(int ProtoId, Action<NetMsg> Listener)> SessionListeners() =>
    [
        (ProtoIdDefine.COMMON_RESULT, S2CResult),
        (ProtoIdDefine.LOGIN_LOGIN, S2CLogin),
        (ProtoIdDefine.LOGIN_INITIALIZED, S2CInitialized),
        (ProtoIdDefine.LOGIN_RECONNECT, S2CReconnect),
        (ProtoIdDefine.LOGIN_KICK, S2CKick),
        (ProtoIdDefine.ROLE_SWITCH_FB, S2CSwitchFB),
    ];

    /// <summary>
    /// Leaves m_token alone; the next accepted login overwrites it.
    /// </summary>
    private void ForgetLogin() => (m_s2cLogin, m_haveLogin) = (null, false);

    private static void ShowErrorMsgBox() => UtilCS.ShowTipsReturnToMainScene("网络异常");

    private static void ShowConnectFail() => Neighbours.ShowFlutter("服务器连接失败");

    private void S2CResult(NetMsg msg)
    {
        if (ProtobufNetUtil.Deserialize<S2CResult>(msg.m_msgBodyBytes) is { } result)
        {
            // Passes on failures and successes alike, so whoever listens has to look at the type.
            EventManager.Instance.TriggerEvent(EventIdDefine.Comon_S2CResult, result);
        }
    }

    private void S2CLogin(NetMsg msg)
    {
        // The flag is set before the message is decoded, so this runs at the first reply of a
        // session, whatever it contains. IsShowLog is not asked in the editor on Windows.
        if (!isInitLua)
        {
            isInitLua = true;
            XmlSetting.Instance.isLog =
                (GlobalDefine.IsEditor && OperatingSystem.IsWindows()) || Neighbours.IsShowLog();
        }

        // An unreadable reply changes nothing: m_haveLogin stays false after C2SLogin and the game
        // is not entered.
        if (ProtobufNetUtil.Deserialize<S2CLogin>(msg.m_msgBodyBytes) is not { } login)
        {
            return;
        }

        m_s2cLogin = login;
        // Only state 1 keeps the player waiting. With no queueInfo, or with another state, the
        // login counts as accepted and the queue panel is closed.
        if (login.queueInfo is { state: 1 } place)
        {
            Neighbours.OpenLoginQueue(place);
            return;
        }

        Neighbours.CloseLoginQueue();
        // The scripts read this message when they start, so it must be kept before EnterGame can
        // start them.
        Neighbours.KeepLoginNetMsg(msg);
        Neighbours.SetRoleInfo(login.roleInfo);
        HeartBeatManager.Instance.ServerTpMsec = login.serverTime;
        m_haveLogin = true;
        m_token = login.token ?? "";
        // Raised after the login and token are set, so handlers already see the player as logged
        // in.
        EventManager.Instance.TriggerEvent(EventIdDefine.Network_HeartBeat_Start, true);
        EventManager.Instance.TriggerEvent(EventIdDefine.Login2_LoginMsgBack, false);
        EventManager.Instance.TriggerEvent(EventIdDefine.Login_LoginGameServerSuccess);
        EnterGame();
    }

    private bool IsAtFirstGuideStep()
    {
        ConfigComponent.Instance!.LoadConfig(typeof(GuideBookCategory));
        // Looks for the entry with Id 1 and takes its key, since the server's step is compared
        // with keys. Without a config or a match this gives 0.
        var first = GuideBookCategory.Instance?.GetAll().FirstOrDefault(static step => step.Value.Id == 1).Key ?? 0;
        // If the reply or its guideInfo is missing, the left side is null and the result is false,
        // even when first is 0.
        return m_s2cLogin?.guideInfo?.step == first;
    }

    private async OrvTask Transfer()
    {
        Neighbours.OpenLoading();
        // The loading panel gets one frame to show before StartScripts occupies the main thread.
        await Wait.NextFrame();
        Neighbours.StartScripts();
        EventManager.Instance.TriggerEvent(EventIdDefine.Loading_Update, 10);
        await Wait.NextFrame();
    }

    private void S2CInitialized(NetMsg msg)
    {
        if (ProtobufNetUtil.Deserialize<S2CInitialized>(msg.m_msgBodyBytes) is { } reply)
        {
            // The scripts learn of the ready server, and of a battle to return to, before the gate
            // opens.
            Neighbours.S2CInitializedBack(reply.fightReenterData);
            m_deliverComp.OpenGate();
        }
    }

    /// <summary>
    /// The reply calls for no action; its entry in SessionListeners still gives the message a
    /// handler.
    /// </summary>
    private void S2CSwitchFB(NetMsg msg)
    {
    }
}
