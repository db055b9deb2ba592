using FleetClient.Tests.Boot;

namespace FleetClient.Tests.Login;

/// <summary>The login panels with their own templates.</summary>
public sealed class LoginPanelTests
{
    [Fact]
    public void NamesAndPasswordsHaveFifteenCharactersAtMost()
    {
        using var rig = new StartRig();
        rig.Confirm("0123456789abcdef", "0123456789abcdef");
        Assert.Equal(("", "0123456789abcdef"), (StartRig.Read("IFAccount"), StartRig.Read("IFPassword")));
        rig.Confirm("captain", "0123456789abcdef");
        Assert.Equal(("captain", ""), (StartRig.Read("IFAccount"), StartRig.Read("IFPassword")));
        Assert.DoesNotContain(rig.Asked, static request => request.cmd == LoginProxyId.LoginNoSDK);

        rig.Confirm("  0123456789abcde ", " 0123456789abcde ");
        rig.Until(static () => LoginManager.m_isLogined);
        Assert.Equal("0123456789abcde", LoginManager.ProxyAuthResult!.accountName);
    }

    [Fact]
    public void LoginQueueShowsThePositionAndCanBeLeft()
    {
        using var rig = new StartRig(static local => local.Game.Players.PlayersAhead = 36);
        rig.Confirm("captain", "stars");
        rig.PressEnter();
        rig.UntilShown("btnCancel");
        Assert.Equal("37", StartRig.FindLabel("txtNum"));

        rig.Local.Game.RunUnderLock(() => rig.Local.Game.Players.PlayersAhead = 11);
        rig.Until(static () => StartRig.FindLabel("txtNum") == "12");
        StartRig.Press("btnCancel");
        rig.Until(static () => !UIManagerCS.Instance.IsOpen(PanelIdEnum.LoginQueue));
        rig.UntilShown("BtnEnterLobby");

        // A server that shuts down closes the connection and can no longer confirm the cancellation.
        rig.PressEnter();
        rig.UntilShown("btnCancel");
        NetworkManager.Instance.AddNetMsg(new NetMsg(
            -1, ProtoIdDefine.LOGIN_KICK, ProtobufNetUtil.Serialize(new PB.S2CKick { reason = PB.KickReason.SERVER_SHUTDOWN })));
        rig.Until(static () => !NetworkManager.Instance.IsConnectSuccess());
        StartRig.Press("btnCancel");
        rig.Until(static () => !UIManagerCS.Instance.IsOpen(PanelIdEnum.LoginQueue));
    }

    /// <summary>The queue has no heartbeats, so only the unanswered request shows that the connection is lost.</summary>
    [Fact]
    public void LoginQueueCanBeLeftAfterALostConnection()
    {
        using var rig = new StartRig(static local => local.Game.Players.PlayersAhead = 36);
        rig.Confirm("captain", "stars");
        rig.PressEnter();
        rig.UntilShown("btnCancel");
        rig.Local.Game.Faults.IsSilent = true;
        StartRig.Press("btnCancel");
        rig.Until(static () => !NetworkManager.Instance.IsConnectSuccess(), 1.0 / 30.0);

        rig.Local.Game.Faults.IsSilent = false;
        rig.Until(static () => NetworkManager.Instance.IsConnectSuccess() && !NetworkManager.Instance.IsWaitingNetMsg());
        StartRig.Press("btnCancel");
        rig.Until(static () => !UIManagerCS.Instance.IsOpen(PanelIdEnum.LoginQueue));
    }

    /// <summary>Also checks that a null notice is skipped.</summary>
    [Fact]
    public void NewsAreShownFromTheSecondLoginOn()
    {
        using var rig = new StartRig(static local =>
            local.Web.Proxy.Notices = [null!, new ClusterNotice { noticeType = "game", title2 = "News" }]);
        rig.LogIn();
        Assert.Equal("", PlayerPrefsUtil.GetStringBindAccount(PPDefine.PP_Notices)); // none was shown
        UtilCS.ReturnToMainScene(isLogout: false);
        rig.Until(static () => StartRig.FindLabel("ToolTipText") == "News");
    }

    /// <summary>The title screen would ignore clicks on its enter button right after the login.</summary>
    [Fact]
    public void InputIsNotBlockedWhileNewsAreRequested()
    {
        using var rig = new StartRig();
        rig.UntilShown("BtnSDKAccount");
        var blocks = 0;
        NetworkEvents.ShowWaiting.Listen(
            (reason, isShown) => blocks += reason == WaitTypeEnum.HttpRequest && isShown ? 1 : 0);
        rig.Confirm("captain", "stars");
        rig.Until(() => rig.Asked.Any(static request => request.cmd == LoginProxyId.Notice));
        Assert.Equal(1, blocks); // by the login itself
    }

    /// <summary>The lobby would close them unread, and they would never be shown again.</summary>
    [Fact]
    public void NewsThatArriveWhileThePlayerEntersAreKeptForTheNextLogin()
    {
        using var entered = new ManualResetEventSlim();
        using var rig = new StartRig(local =>
        {
            local.Web.Proxy.Notices = [new ClusterNotice { noticeType = "game", title2 = "News" }];
            local.Web.Proxy.Requested += request =>
            {
                if (request.cmd == LoginProxyId.Notice)
                {
                    entered.Wait();
                }
            };
        });
        PlayerPrefsUtil.SetString($"captain_{PPDefine.PP_Notices}", ""); // not the first login
        rig.Confirm("captain", "stars");
        rig.PressEnter();
        rig.Until(static () => NetworkManager.Instance.GetConnectState() != NetworkDefine.ConnectStateEnum.None);
        entered.Set();
        rig.Until(static () => CSharpCallLuaPort.Instance.IsInit, 1.0 / 60.0);
        Assert.Equal("", PlayerPrefsUtil.GetStringBindAccount(PPDefine.PP_Notices));
    }

    [Fact]
    public void DeveloperServersAreAppliedAndSaved()
    {
        using var rig = new StartRig();
        rig.UntilShown("BtnEnterLobby");
        try
        {
            UIManagerCS.Instance.OpenCS(PanelIdEnum.LoginProxyPanel, isAsync: false);
            string[] texts = [rig.Local.Web.ProxyAddress, "http://127.0.0.1:9/", "127.0.0.1"];
            StartRig.Type("InputProxyUrl", texts[0]);
            StartRig.Type("InputLoginUrl", texts[1]);
            StartRig.Type("InputGameUrl", texts[2]);
            StartRig.Press("BtnConfirm");
            Assert.False(LoginProxyDefine.IsInProxyDebug);

            StartRig.Type("InputGamePort", "7000");
            StartRig.Press("BtnConfirm");
            rig.Until(() => !StartRig.IsInGame);
            rig.UntilShown("BtnEnterLobby");
            Assert.Equal(texts, new[] { "ProxyServerUrl", "LoginServerUrl", "GameServerUrl" }
                .Select(static key => PlayerPrefsUtil.GetString(key)));
        }
        finally
        {
            LoginProxyDefine.IsInProxyDebug = false;
        }
    }
}
