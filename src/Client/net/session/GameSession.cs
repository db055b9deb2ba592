using FleetEngine;
using Orv;
using Orv.Config;
using PB;

namespace FleetClient;

/// <summary>
/// The player's session with the game server: login, entering the game, and who the player is. How it goes on on
/// another connection and how it ends has its place in <see cref="SessionReturn"/> and <see cref="SessionEnd"/>. Main
/// thread.
/// </summary>
internal sealed class GameSession : System.IDisposable
{
    private readonly C2SSwitchFB m_c2sSwitchFB = new();
    private readonly NetworkManager m_network;
    private readonly WeekNetComp m_weekNetComp;
    private readonly DeliverComp m_deliverComp;
    private readonly SessionReturn m_return;
    private readonly SessionEnd m_end;
    private S2CLogin? m_s2cLogin;

    /// <summary>Whether the log switch has been taken from the scripts.</summary>
    private bool isInitLua;

    public GameSession(NetworkManager network, WeekNetComp weekNetComp, DeliverComp deliverComp)
    {
        (m_network, m_weekNetComp, m_deliverComp) = (network, weekNetComp, deliverComp);
        m_return = new SessionReturn(network, this, weekNetComp);
        m_end = new SessionEnd(network, this);
        CommonEvents.Paused.Listen(C2SSwitchFB);
        m_network.AddListener(ProtoIdDefine.LOGIN_LOGIN, S2CLogin);
        ListenAll(isAdd: true);
    }

    public bool HaveLogin { get; set; }

    /// <summary>Proves at a reconnect who the player is. A secret: never logged.</summary>
    public string Token { get; set; } = "";

    /// <inheritdoc cref="NetworkManager.C2SLogin"/>
    public void C2SLogin()
    {
        if (m_weekNetComp.IsWaiting(ProtoIdDefine.LOGIN_LOGIN))
        {
            NetworkManager.EndSessionWithError();
            return;
        }

        m_weekNetComp.ClearWeekNetData();
        m_network.ForgetPushes();
        (m_s2cLogin, HaveLogin) = (null, false);
        m_network.SendMessage(ProtoIdDefine.LOGIN_LOGIN, new C2SLogin
        {
            accountId = Ports.Account.AccountId,
            token = Ports.Account.Token,
            loginNodeId = Ports.Account.LoginNodeId,
        });
    }

    /// <inheritdoc cref="SessionReturn.C2SReconnect"/>
    public void C2SReconnect() => m_return.C2SReconnect();

    /// <inheritdoc cref="NetworkManager.EnterGame"/>
    public void EnterGame()
    {
        if (XmlSetting.Instance.m_isStartGuide && IsAtFirstGuideStep())
        {
            Ports.Panels.PlayOpeningFilm();
        }
        else
        {
            Transfer().Coroutine();
        }
    }

    /// <inheritdoc cref="NetworkManager.C2SSwitchFB"/>
    public void C2SSwitchFB(bool isPause)
    {
        m_c2sSwitchFB.state = isPause ? 0 : 1;
        m_network.SendMessage(ProtoIdDefine.ROLE_SWITCH_FB, m_c2sSwitchFB);
    }

    public void Dispose()
    {
        CommonEvents.Paused.Listen(C2SSwitchFB, isAdd: false);
        m_network.RemoveListener(ProtoIdDefine.LOGIN_LOGIN, S2CLogin);
        ListenAll(isAdd: false);
        m_return.Dispose();
        m_end.Dispose();
    }

    private static void S2CResult(S2CResult result) =>
        CommonEvents.ServerResult.Raise(result);

    /// <summary>Says nothing, but a message without a listener would count as unknown.</summary>
    private static void S2CSwitchFB(S2CSwitchFB reply)
    {
    }

    private static async OrvTask Transfer()
    {
        UIEvents.OpenLoading.Raise(new LoadingDefine.LoadingArgs
        {
            update = LoadingDefine.ELoadingUpdate.EventCustom,
            style = LoadingDefine.ELoadingStyle.Alpha,
        });
        await Wait.NextFrame();
        Ports.Scripts.Start();
        UIEvents.UpdateLoading.Raise(10);
        await Wait.NextFrame();
    }

    private void ListenAll(bool isAdd)
    {
        m_network.Hear<S2CResult>(ProtoIdDefine.COMMON_RESULT, S2CResult, isAdd);
        m_network.Hear<S2CInitialized>(ProtoIdDefine.LOGIN_INITIALIZED, S2CInitialized, isAdd);
        m_network.Hear<S2CSwitchFB>(ProtoIdDefine.ROLE_SWITCH_FB, S2CSwitchFB, isAdd);
    }

    private void S2CLogin(NetMsg msg)
    {
        if (!isInitLua)
        {
            isInitLua = true;
            XmlSetting.Instance.isLog =
                (GlobalDefine.IsEditor && OperatingSystem.IsWindows()) || Ports.Scripts.IsShowLog();
        }

        if (ProtobufNetUtil.Deserialize<S2CLogin>(msg.m_msgBodyBytes) is not { } login)
        {
            return;
        }

        m_s2cLogin = login;
        if (login.queueInfo is { state: 1 } place)
        {
            Ports.Panels.OpenLoginQueue(place);
            return;
        }

        Ports.Panels.CloseLoginQueue();
        Ports.Scripts.KeepLogin(msg);
        Player.Instance.RoleInfo = login.roleInfo;
        HeartBeatManager.Instance.ServerTpMsec = login.serverTime;
        (HaveLogin, Token) = (true, login.token ?? "");
        NetworkEvents.StartHeartBeat.Raise(true);
        LoginEvents.LoginAnswered.Raise(false);
        LoginEvents.InGameServer.Raise();
        EnterGame();
    }

    private bool IsAtFirstGuideStep()
    {
        ConfigComponent.Instance!.LoadConfig(typeof(GuideBookCategory));
        var first = GuideBookCategory.Instance?.GetAll().FirstOrDefault(static step => step.Value.Id == 1).Key ?? 0;
        return m_s2cLogin?.guideInfo?.step == first;
    }

    private void S2CInitialized(S2CInitialized reply)
    {
        Ports.Scripts.ServerReady(reply.fightReenterData);
        m_deliverComp.OpenGate();
    }
}
