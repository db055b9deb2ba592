/*
 * Uses the login, queue, news and server panels as a player would, and checks their texts, the
 * client's state and the requests sent. Callbacks passed to StartRig prepare the local server
 * before the client starts, and later changes to it produce situations such as a moving queue or a
 * silent connection. Tests about timing hold back a reply or wait for a certain state, so that the
 * order of events is fixed.
 */
using FleetClient.Tests.Boot;
using FleetEngine;

namespace FleetClient.Tests.Login;

/// <summary>The login panels with their own templates.</summary>
public sealed class LoginPanelTests
{
    /// <summary>
    /// The limit applies after blanks at both ends are removed: the last name typed has 18
    /// characters, but 15 remain and are accepted.
    /// </summary>
    [Fact]
    public void NamesAndPasswordsHaveFifteenCharactersAtMost()
    {
        using var rig = new StartRig();
        rig.EnterAccount("0123456789abcdef", "0123456789abcdef");
        // Both texts have 16 characters, but only the name is cleared. The name is checked first
        // and an attempt stops at the first bad field, so the password needs the second attempt.
        Assert.Equal(("", "0123456789abcdef"), (StartRig.Read("IFAccount"), StartRig.Read("IFPassword")));
        rig.EnterAccount("captain", "0123456789abcdef");
        Assert.Equal(("captain", ""), (StartRig.Read("IFAccount"), StartRig.Read("IFPassword")));
        Assert.DoesNotContain(rig.Requests, static request => request.cmd == LoginProxyId.LoginNoSDK);

        rig.EnterAccount("  0123456789abcde ", " 0123456789abcde ");
        rig.WaitUntil(static () => LoginManager.m_isLogined);
        Assert.Equal("0123456789abcde", LoginManager.ProxyAuthResult!.accountName);
    }

    /// <summary>Pressing Enter too early leaves the player in the empty field.</summary>
    [Fact]
    public void NewPlayerEntersTheGameWithTheKeyboardAlone()
    {
        using var rig = new StartRig();
        rig.WaitUntilShown("BtnEnterLobby");
        StartRig.Press("BtnEnterLobby");
        rig.WaitUntilShown("IFPassword");
        // The first Enter moves from the name to the password, the second is pressed on the empty
        // password and must change nothing, and the third submits "stars".
        foreach (var text in (string[])["captain", "", "stars"])
        {
            rig.Host.RunFrames();
            rig.Host.Input.TypeText(text);
            rig.Host.RunFrames();
            rig.Host.Input.Press(Key.Enter);
            // Frames run between press and release so that the client sees each Enter as a
            // separate key press.
            rig.Host.RunFrames();
            rig.Host.Input.Release(Key.Enter);
        }

        rig.WaitUntil(static () => CSharpCallLuaPort.Instance.IsInit, 1.0 / 60.0);
        Assert.Equal("captain", LoginManager.ProxyAuthResult!.accountName);
    }

    /// <summary>
    /// The label shows the player's own position, which is one more than the players ahead: 36
    /// gives 37, and 11 gives 12.
    /// </summary>
    [Fact]
    public void LoginQueueShowsThePositionAndCanBeLeft()
    {
        using var rig = new StartRig(static local => local.Game.Players.PlayersAhead = 36);
        rig.EnterAccount("captain", "stars");
        rig.PressEnterLobby();
        rig.WaitUntilShown("btnCancel");
        Assert.Equal("37", StartRig.GetLabelText("txtNum"));

        // The server is already running, so its state is changed under its lock.
        rig.Local.Game.RunUnderLock(() => rig.Local.Game.Players.PlayersAhead = 11);
        rig.WaitUntil(static () => StartRig.GetLabelText("txtNum") == "12");
        StartRig.Press("btnCancel");
        rig.WaitUntil(static () => !UIManagerCS.Instance.IsOpen(PanelIdEnum.LoginQueue));
        rig.WaitUntilShown("BtnEnterLobby");

        // A server that shuts down closes the connection and can no longer confirm the cancellation.
        rig.PressEnterLobby();
        rig.WaitUntilShown("btnCancel");
        // The kick is put directly into the client's message queue, so the local server doesn't
        // have to shut down.
        NetworkManager.Instance.AddNetMsg(new NetMsg(
            -1, ProtoIdDefine.LOGIN_KICK, ProtobufNetUtil.Serialize(new PB.S2CKick { reason = PB.KickReason.SERVER_SHUTDOWN })));
        rig.WaitUntil(static () => !NetworkManager.Instance.IsConnectSuccess());
        StartRig.Press("btnCancel");
        rig.WaitUntil(static () => !UIManagerCS.Instance.IsOpen(PanelIdEnum.LoginQueue));
    }

    /// <summary>The queue has no heartbeats, so only the unanswered request shows that the connection is lost.</summary>
    [Fact]
    public void LoginQueueCanBeLeftAfterALostConnection()
    {
        using var rig = new StartRig(static local => local.Game.Players.PlayersAhead = 36);
        rig.EnterAccount("captain", "stars");
        rig.PressEnterLobby();
        rig.WaitUntilShown("btnCancel");
        // From here on the server doesn't answer, so the cancel request stays open until the
        // client gives up the connection.
        rig.Local.Game.Faults.IsSilent = true;
        StartRig.Press("btnCancel");
        rig.WaitUntil(static () => !NetworkManager.Instance.IsConnectSuccess(), 1.0 / 30.0);

        rig.Local.Game.Faults.IsSilent = false;
        // The second press must wait until the client is connected again and no request is
        // pending, because it needs an answer from the server.
        rig.WaitUntil(static () => NetworkManager.Instance.IsConnectSuccess() && !NetworkManager.Instance.IsWaitingNetMsg());
        StartRig.Press("btnCancel");
        rig.WaitUntil(static () => !UIManagerCS.Instance.IsOpen(PanelIdEnum.LoginQueue));
    }

    /// <summary>Also checks that a null notice is skipped.</summary>
    [Fact]
    public void NewsAreShownFromTheSecondLoginOn()
    {
        using var rig = new StartRig(static local =>
            local.Web.Proxy.Notices = [null!, new ClusterNotice { noticeType = "game", title2 = "News" }]);
        rig.LogIn();
        // The account has no record of notices after its first login, which is why the second one
        // shows the news.
        Assert.Equal("", PlayerPrefsUtil.GetStringBindAccount(PPDefine.PP_Notices)); // none was shown
        UtilCS.ReturnToMainScene(isLogout: false);
        rig.WaitUntil(static () => StartRig.GetLabelText("ToolTipText") == "News");
    }

    /// <summary>The title screen would ignore clicks on its enter button right after the login.</summary>
    [Fact]
    public void InputIsNotBlockedWhileNewsAreRequested()
    {
        using var rig = new StartRig();
        rig.WaitUntilShown("BtnSDKAccount");
        // Counts how often the waiting screen is shown for an HTTP request; hiding it adds
        // nothing.
        var waitingCount = 0;
        NetworkEvents.ShowWaiting.Listen(
            (reason, isShown) => waitingCount += reason == WaitTypeEnum.HttpRequest && isShown ? 1 : 0);
        rig.EnterAccount("captain", "stars");
        // The notice request must have been sent before the count is read, or its waiting screen
        // could be missed.
        rig.WaitUntil(() => rig.Requests.Any(static request => request.cmd == LoginProxyId.Notice));
        Assert.Equal(1, waitingCount); // by the login itself
    }

    /// <summary>The lobby would close them unread, and they would never be shown again.</summary>
    [Fact]
    public void NewsThatArriveWhileThePlayerEntersAreKeptForTheNextLogin()
    {
        // Declared before the rig and therefore disposed after it, so the server's handler can't
        // meet a disposed event.
        using var enteredEvent = new ManualResetEventSlim();
        using var rig = new StartRig(local =>
        {
            local.Web.Proxy.Notices = [new ClusterNotice { noticeType = "game", title2 = "News" }];
            local.Web.Proxy.Requested += request =>
            {
                if (request.cmd == LoginProxyId.Notice)
                {
                    // Holds back the reply to the notice request until the test sets the event,
                    // while the login itself goes on.
                    enteredEvent.Wait();
                }
            };
        });
        // An existing entry, even an empty one, marks a returning player. The key has to match the
        // one that GetStringBindAccount builds for captain.
        PlayerPrefsUtil.SetString($"captain_{PPDefine.PP_Notices}", ""); // not the first login
        rig.EnterAccount("captain", "stars");
        rig.PressEnterLobby();
        // Once the state has left None, the player is on the way into the game, and only then may
        // the news arrive.
        rig.WaitUntil(static () => NetworkManager.Instance.GetConnectState() != NetworkDefine.ConnectStateEnum.None);
        enteredEvent.Set();
        rig.WaitUntil(static () => CSharpCallLuaPort.Instance.IsInit, 1.0 / 60.0);
        // The entry is still empty, so the news don't count as shown.
        Assert.Equal("", PlayerPrefsUtil.GetStringBindAccount(PPDefine.PP_Notices));
    }

    /// <summary>
    /// The panel accepts the addresses only together with a port. The first press, without one,
    /// must leave the debug mode off; the second applies them and returns to the title.
    /// </summary>
    [Fact]
    public void DeveloperServersAreAppliedAndSaved()
    {
        using var rig = new StartRig();
        rig.WaitUntilShown("BtnEnterLobby");
        try
        {
            UIManagerCS.Instance.OpenCS(PanelIdEnum.LoginProxyPanel, isAsync: false);
            string[] addresses = [rig.Local.Web.ProxyAddress, "http://127.0.0.1:9/", "127.0.0.1"];
            StartRig.Type("InputProxyUrl", addresses[0]);
            StartRig.Type("InputLoginUrl", addresses[1]);
            StartRig.Type("InputGameUrl", addresses[2]);
            StartRig.Press("BtnConfirm");
            Assert.False(LoginProxyDefine.IsInProxyDebug);

            StartRig.Type("InputGamePort", "7000");
            StartRig.Press("BtnConfirm");
            rig.WaitUntil(() => !StartRig.IsInGame);
            rig.WaitUntilShown("BtnEnterLobby");
            // The keys are listed in the same order as the addresses typed above.
            Assert.Equal(addresses, new[] { "ProxyServerUrl", "LoginServerUrl", "GameServerUrl" }
                .Select(static key => PlayerPrefsUtil.GetString(key)));
        }
        finally
        {
            // The flag is static and outlives the rig, so it is reset even when a check fails, to
            // keep later tests on the normal servers.
            LoginProxyDefine.IsInProxyDebug = false;
        }
    }
}
