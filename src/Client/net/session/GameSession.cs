/*
 * Leads the player from the login request into the game. C2SLogin clears the old state and sends
 * the account; S2CLogin takes the reply and either shows the queue or stores the login, starts the
 * heartbeat and calls EnterGame. That plays the opening film or runs Transfer, which starts the
 * scripts. Once the server reports itself initialized, the scripts are told and delivery starts.
 * The constructor makes the subscriptions and Dispose has to undo them.
 */
using FleetEngine;
using Orv;
using Orv.Config;
using PB;

namespace FleetClient;

/// <summary>
/// The player's session with the game server: login and entering the game. <see cref="SessionReconnect"/> resumes it on a
/// new connection, <see cref="SessionEndMessages"/> reports its end. Main thread only.
/// </summary>
internal sealed class GameSession : System.IDisposable
{
    private readonly C2SSwitchFB c2sSwitchFB = new();
    private readonly NetworkManager network;
    private readonly WeekNetComp weekNetComp;
    private readonly DeliverComp deliverComp;
    private readonly SessionReconnect reconnect;
    private readonly SessionEndMessages endMessages;
    /// <summary>
    /// The last decoded login reply, even one that only gave a place in the queue;
    /// IsAtFirstGuideStep reads the guide step from it.
    /// </summary>
    private S2CLogin? s2cLogin;

    /// <summary>True once the log setting has been read from the scripts.</summary>
    private bool isLogSettingLoaded;

    public GameSession(NetworkManager network, WeekNetComp weekNetComp, DeliverComp deliverComp)
    {
        (this.network, this.weekNetComp, this.deliverComp) = (network, weekNetComp, deliverComp);
        // Both helpers receive this session before its constructor has finished, so the fields
        // above are set first.
        reconnect = new SessionReconnect(network, this, weekNetComp);
        endMessages = new SessionEndMessages(network, this);
        CommonEvents.Paused.Listen(C2SSwitchFB);
        // Listens for the raw message, unlike the listeners below, because S2CLogin hands the
        // undecoded NetMsg on to the scripts.
        this.network.AddListener(ProtoIdDefine.LOGIN_LOGIN, S2CLogin);
        AddOrRemoveListeners(isAdd: true);
    }

    /// <summary>
    /// Stays false while the player is queued; only an accepted login sets it here.
    /// </summary>
    public bool HaveLogin { get; set; }

    /// <summary>Token that authenticates the player when reconnecting. Secret: never log it.</summary>
    public string Token { get; set; } = "";

    /// <inheritdoc cref="NetworkManager.C2SLogin"/>
    public void C2SLogin()
    {
        // A login that is still unanswered is not sent twice: the second attempt ends the session
        // with an error.
        if (weekNetComp.IsWaiting(ProtoIdDefine.LOGIN_LOGIN))
        {
            NetworkManager.EndSessionWithError();
            return;
        }

        // Clearing comes before sending, or it could wipe what is recorded for the new request.
        weekNetComp.ClearWeekNetData();
        network.ClearPushState();
        (s2cLogin, HaveLogin) = (null, false);
        network.SendMessage(ProtoIdDefine.LOGIN_LOGIN, new C2SLogin
        {
            accountId = Ports.Account.AccountId,
            token = Ports.Account.Token,
            loginNodeId = Ports.Account.LoginNodeId,
        });
    }

    /// <inheritdoc cref="SessionReconnect.C2SReconnect"/>
    public void C2SReconnect() => reconnect.C2SReconnect();

    /// <inheritdoc cref="NetworkManager.EnterGame"/>
    public void EnterGame()
    {
        // The setting is tested first, so the guide config is loaded only when the guide is
        // switched on.
        if (XmlSetting.Instance.m_isStartGuide && IsAtFirstGuideStep())
        {
            Ports.Panels.PlayOpeningFilm();
        }
        else
        {
            // Starts the transfer without waiting for it, so EnterGame returns while the loading
            // is still going on.
            Transfer().Coroutine();
        }
    }

    /// <inheritdoc cref="NetworkManager.C2SSwitchFB"/>
    public void C2SSwitchFB(bool isPause)
    {
        c2sSwitchFB.state = isPause ? 0 : 1;
        network.SendMessage(ProtoIdDefine.ROLE_SWITCH_FB, c2sSwitchFB);
    }

    public void Dispose()
    {
        // A new delegate for the same object and method equals the one given in the constructor,
        // which lets it be found and removed.
        CommonEvents.Paused.Listen(C2SSwitchFB, isAdd: false);
        network.RemoveListener(ProtoIdDefine.LOGIN_LOGIN, S2CLogin);
        AddOrRemoveListeners(isAdd: false);
        reconnect.Dispose();
        endMessages.Dispose();
    }

    private static void S2CResult(S2CResult result)
    {
        if (result.type != ResultType.SUCCESS)
        {
            EngineLog.Warning($"The server rejected {MessageCatalogue.GetMessageName(result.cmd)}: {result.message}");
        }

        // Raised for successes as well, so listeners have to check the result type themselves.
        CommonEvents.ServerResult.Raise(result);
    }

    /// <summary>
    /// Handles the reply to a background notice. Does nothing, but without a handler the reply would count as an unknown
    /// message.
    /// </summary>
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
        // Gives the loading screen a frame to appear before the scripts start on the same thread.
        await Wait.NextFrame();
        Ports.Scripts.Start();
        UIEvents.UpdateLoading.Raise(10);
        await Wait.NextFrame();
    }

    /// <summary>
    /// Adding and removing share this list, so a listener added here is also removed by Dispose.
    /// </summary>
    private void AddOrRemoveListeners(bool isAdd)
    {
        network.Listen<S2CResult>(ProtoIdDefine.COMMON_RESULT, S2CResult, isAdd);
        network.Listen<S2CInitialized>(ProtoIdDefine.LOGIN_INITIALIZED, S2CInitialized, isAdd);
        network.Listen<S2CSwitchFB>(ProtoIdDefine.ROLE_SWITCH_FB, S2CSwitchFB, isAdd);
    }

    private void S2CLogin(NetMsg msg)
    {
        // Done once per session object, at the first login reply, and before decoding, so even an
        // unreadable reply uses it up. In the editor on Windows logging is on without asking the
        // scripts.
        if (!isLogSettingLoaded)
        {
            isLogSettingLoaded = true;
            XmlSetting.Instance.isLog =
                (GlobalDefine.IsEditor && OperatingSystem.IsWindows()) || Ports.Scripts.IsShowLog();
        }

        if (ProtobufNetUtil.Deserialize<S2CLogin>(msg.m_msgBodyBytes) is not { } login)
        {
            return;
        }

        s2cLogin = login;
        // State 1 means the player has to wait: the method stops here, with HaveLogin still false
        // and no events raised. A later login reply without that state goes on below.
        if (login.queueInfo is { state: 1 } queueInfo)
        {
            Ports.Panels.OpenLoginQueue(queueInfo);
            return;
        }

        Ports.Panels.CloseLoginQueue();
        // The login, role, server time and token are stored before the events are raised, so that
        // listeners and EnterGame find them in place.
        Ports.Scripts.SaveLogin(msg);
        Player.Instance.RoleInfo = login.roleInfo;
        HeartBeatManager.Instance.ServerTpMsec = login.serverTime;
        (HaveLogin, Token) = (true, login.token ?? "");
        NetworkEvents.StartHeartBeat.Raise(true);
        LoginEvents.LoginReplied.Raise(false);
        LoginEvents.GameServerLoginSucceeded.Raise();
        EnterGame();
    }

    private bool IsAtFirstGuideStep()
    {
        ConfigComponent.Instance!.LoadConfig(typeof(GuideBookCategory));
        // Finds the key of the entry whose Id is 1, or 0 if there is none. If that entry has key
        // 101, a player whose guide step is 101 is at the first step.
        var firstStep = GuideBookCategory.Instance?.GetAll().FirstOrDefault(static step => step.Value.Id == 1).Key ?? 0;
        // A missing reply or guideInfo gives null, which equals no number, not even the fallback
        // 0.
        return s2cLogin?.guideInfo?.step == firstStep;
    }

    private void S2CInitialized(S2CInitialized reply)
    {
        // The scripts hear that the server is ready before delivery starts.
        Ports.Scripts.NotifyServerReady(reply.fightReenterData);
        deliverComp.StartDelivery();
    }
}
