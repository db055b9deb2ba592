/*
 * Tests logging in, reconnecting, resending and being kicked, with the client talking to a
 * GameServer in the same process. RequestLogin creates a token, connects and sends the login;
 * LogIn also waits until it has succeeded. Tests then cause trouble through server.Faults,
 * DropConnections or EndAllSessions, usually raise Disconnect, and watch how the client recovers.
 * Server state is changed inside RunUnderLock, because the server runs alongside the test.
 */
using System.Collections.Concurrent;
using FleetClient.LocalServer;
using FleetEngine;
using Orv;
using Orv.Config;
using PB;

namespace FleetClient.Tests.Net;

public sealed class SessionTests : System.IDisposable
{
    private readonly GameServer server = new(LocalPort.FindFreePort()); // no other program may get the port during a restart
    /// <summary>
    /// Fills the table of requests that the client sends again when no reply comes. The tests of
    /// lost replies depend on these entries.
    /// </summary>
    private readonly NetworkRig rig = new(
        resentProtoIds:
        [
            ProtoIdDefine.LOGIN_LOGIN, ProtoIdDefine.LOGIN_RECONNECT, ProtoIdDefine.LOGIN_INITIALIZED,
            ProtoIdDefine.ROLE_SWITCH_FB,
        ]);

    public void Dispose()
    {
        rig.Dispose();
        server.Dispose();
    }

    [Fact]
    public void PlayerLogsInAndEntersTheGame()
    {
        var events = new List<string>();
        // The listeners must be in place before LogIn, because these events are raised during the
        // login.
        NetworkEvents.StartHeartBeat.Listen(isStarted => events.Add($"beat {isStarted}"));
        LoginEvents.LoginReplied.Listen(on => events.Add($"back {on}"));
        LoginEvents.GameServerLoginSucceeded.Listen(() => events.Add("in"));
        LogIn();

        Assert.Equal(["beat True", "back False", "in"], events);
        Assert.Equal(["no queue", "scripts"], rig.FakePorts.Calls);
        Assert.Contains("指挥官7", Player.Instance.RoleInfo?.roleName);
        Assert.InRange(HeartBeatManager.Instance.ServerTpMsec, GameServer.Now - 60_000, GameServer.Now + 60_000);

        var messages = rig.RecordMessages(300);
        server.RunUnderLock(() => server.Players.Find(7)!.Push(300, new S2CHeartBeat()));
        // Shows that the client has received push 300, although it holds the message back until
        // the server is initialized.
        rig.WaitUntil(() => rig.Client.LastPushIndex == -2); // the first push contained the play time of minors
        rig.Host.RunFrames();
        Assert.Empty(messages);
        rig.Client.C2SInitialized();
        rig.WaitUntil(() => messages.Count == 1);
    }

    [Fact]
    public void WrongLoginTokenIsRejected()
    {
        var results = new List<S2CResult>();
        CommonEvents.ServerResult.Listen(results.Add);
        // Account 7, the one FakePorts reports, has a valid token, so the rejection comes from the
        // mismatch and not from a missing token.
        server.RunUnderLock(() => server.Players.CreateLoginToken(7));
        rig.FakePorts.LoginToken = "guessed";
        rig.Connect(server.Port);
        rig.Client.C2SLogin();
        rig.WaitUntil(() => results.Count == 1);
        Assert.Equal(ProtoIdDefine.LOGIN_LOGIN, results[0].cmd);
        Assert.False(rig.Client.m_haveLogin);
    }

    [Fact]
    public void FullServerQueuesThePlayer()
    {
        server.RunUnderLock(() => server.Players.Capacity = 0);
        // LogIn would wait in vain here, because a queued player is not logged in.
        RequestLogin();
        rig.WaitUntil(() => rig.FakePorts.Calls.Count > 0);
        Assert.Equal(["queue 1"], rig.FakePorts.Calls);
        Assert.False(rig.Client.m_haveLogin);
        Assert.False(HeartBeatManager.Instance.IsCanSend);

        // The freed place completes the login without a new request from the test.
        server.RunUnderLock(() => server.Players.Capacity = 1);
        rig.WaitUntil(() => rig.Client.m_haveLogin);
    }

    [Fact]
    public void NewPlayersSeeTheOpeningVideo()
    {
        var file = Path.Combine(rig.Host.Folders.Cache, ConfigPath.GetFilePath(nameof(GuideBookCategory)));
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllBytes(
            file, ProtobufHelper.ToBytes(new GuideBookCategory { list = { new GuideBook { Id = 1, guideId = 1001 } } }));
        // The file must exist and its source be set before the tables are used. The rig has
        // switched the guide off, so it is switched on for this login.
        ConfigComponentSystem.Files = new FolderConfigFiles(rig.Host.Folders.Cache);
        ConfigComponent.Instance = new ConfigComponent();
        XmlSetting.Instance.m_isStartGuide = true;
        LogIn();
        // These settings are shared by the whole process and are put back before the assertion, so
        // a wrong result does not carry over to other tests.
        XmlSetting.Instance.m_isStartGuide = false;
        (ConfigComponent.Instance, ConfigComponentSystem.Files) = (null, null);
        Assert.Equal("video", rig.FakePorts.Calls[^1]);
    }

    [Fact]
    public void ReconnectRepeatsUnansweredRequests()
    {
        LogIn();
        var token = rig.Client.m_token;
        rig.AdvanceClock(5);
        server.Faults.IsSilent = true;
        rig.Client.C2SSwitchFB(true);
        server.DropConnections();
        // The silent server answers no heartbeat, so waiting for replies would run into the rig's
        // timeout.
        rig.AdvanceClock(18, waitsForReplies: false);
        server.Faults.IsSilent = false;
        // Resending needs time as well as replies, so the clock runs at up to four times real
        // speed.
        rig.WaitUntil(() => !rig.Client.IsWaitingNetMsg() && HeartBeatManager.Instance.IsCanSend, clockSpeed: 4);
        // An unchanged token means that the old session was resumed and no new one begun.
        Assert.Equal(token, rig.Client.m_token);
        Assert.DoesNotContain(rig.FakePorts.Calls, line => line.StartsWith("popup"));
        Assert.DoesNotContain(rig.Host.Lines, line => line.Contains(token));
    }

    /// <summary>A restarted server would execute them again.</summary>
    [Fact]
    public void RequestsAreNotResentBeforeTheSessionIsResumed()
    {
        LogIn();
        // The server adds frames while the test counts them, hence a concurrent queue.
        var frames = new ConcurrentQueue<ObservedFrame>();
        server.FrameObserved += frames.Enqueue;
        server.Faults.IsSilent = true;
        rig.Client.C2SSwitchFB(true);
        rig.WaitUntil(() => CountFrames(ProtoIdDefine.ROLE_SWITCH_FB) == 1);
        NetworkEvents.Disconnect.Raise();
        rig.WaitUntil(() => CountFrames(ProtoIdDefine.LOGIN_RECONNECT) == 1);
        // After 5 s without an answer the reconnect request is sent again, but the role switch
        // must still wait.
        rig.AdvanceClock(5, waitsForReplies: false);
        rig.WaitUntil(() => CountFrames(ProtoIdDefine.LOGIN_RECONNECT) == 2);

        // The network thread reports a reply before the main thread handles it.
        rig.Client.OnReviceMsgId(frames.Last(static frame => frame.ProtoId == ProtoIdDefine.LOGIN_RECONNECT).MsgId);
        rig.Host.RunFrames(1, 0);
        // Serves as a marker. TCP keeps the order, so once this request has arrived, a role switch
        // sent before it would have been counted.
        rig.Client.SendMessageForLua(ProtoIdDefine.MAIL_GET_LIST, []);
        rig.WaitUntil(() => CountFrames(ProtoIdDefine.MAIL_GET_LIST) == 1);
        Assert.Equal(1, CountFrames(ProtoIdDefine.ROLE_SWITCH_FB));

        int CountFrames(int protoId) => frames.Count(frame => frame.ProtoId == protoId);
    }

    [Fact]
    public void PlayersReconnectAfterAServerRestart()
    {
        LogIn();
        server.IsOpen = false;
        NetworkEvents.Disconnect.Raise();
        rig.WaitUntil(() => rig.FakePorts.Calls[^1] == "tip 服务器连接失败");
        rig.AdvanceClock(1, waitsForReplies: false);
        server.IsOpen = true;
        // Moves the clock one step at a time and lets each attempt finish in between, so that an
        // attempt does not time out while its sockets are still working.
        while (!rig.Client.IsConnectSuccess())
        {
            rig.AdvanceClock(0.125, waitsForReplies: false);
            rig.WaitUntil(() => rig.Client.GetConnectState() != NetworkDefine.ConnectStateEnum.Connecting);
        }

        rig.WaitUntil(() => HeartBeatManager.Instance.IsCanSend);
        Assert.DoesNotContain(rig.FakePorts.Calls, line => line.StartsWith("popup"));
    }

    [Fact]
    public void LoginIsResentIfItsReplyWasLost()
    {
        // The server gets the login but its reply is lost. The client is therefore not logged in
        // when the connection breaks, and has to repeat the login itself.
        server.Faults.IsSilent = true;
        RequestLogin();
        server.DropConnections();
        server.Faults.IsSilent = false;
        NetworkEvents.Disconnect.Raise();
        rig.WaitUntil(() => rig.Client.m_haveLogin);
    }

    [Fact]
    public void PushIdsStartAgainWithANewSession()
    {
        // Hides the field of the same name, because this test needs to choose the push ids itself.
        using var server = new RawServer();
        var messages = rig.RecordMessages(150);
        rig.Connect(server.Port);
        server.Accept();
        rig.Client.m_haveLogin = true;
        server.Send(Frame.CreateForTcp(-1, 150, [1]));
        rig.WaitUntil(() => messages.Count == 1);

        NetworkEvents.Disconnect.Raise();
        rig.WaitUntil(rig.Client.IsConnectSuccess);
        server.Accept();
        rig.Host.RunFrames(2, 0);
        // The reply must carry the id of the client's reconnect request, which occupies bytes 5 to
        // 8 of the frame.
        var messageId = new ByteBuffer(server.Read()[5..9]).ReadInt();
        var reply = new S2CReconnect { result = ReconnectResult.RELOGIN_SUCCESS };
        server.Send(
            Frame.CreateForTcp(messageId, ProtoIdDefine.LOGIN_RECONNECT, ProtobufNetUtil.Serialize(reply)),
            Frame.CreateForTcp(-1, 150, [2]),
            Frame.CreateForTcp(-1, 150, [2]),
            Frame.CreateForTcp(-2, 150, [3]));
        rig.WaitUntil(() => messages.Count == 3);
        // RELOGIN_SUCCESS starts the push ids afresh. Without that, the push with body 2 would
        // count as a repeat of the first -1, and the result would be 1, 3.
        Assert.Equal([1, 2, 3], messages.Select(static msg => (int)msg.m_msgBodyBytes[0]));
    }

    [Fact]
    public void RejectedReconnectEndsTheSession()
    {
        LogIn();
        rig.Client.m_token = "wrong";
        rig.Client.C2SSwitchFB(true);
        server.DropConnections();
        NetworkEvents.Disconnect.Raise();
        rig.WaitUntil(() => rig.FakePorts.Calls[^1].StartsWith("popup"));
        // Leaves a minute for further attempts, to show that there is a single popup and that the
        // client stays disconnected.
        rig.AdvanceClock(60, waitsForReplies: false);
        Assert.Equal("popup: TOKEN不匹配", Assert.Single(rig.FakePorts.Calls, line => line.StartsWith("popup")));
        Assert.False(rig.Client.IsWaitingNetMsg());
        Assert.Equal(NetworkDefine.ConnectStateEnum.Disconnect, rig.Client.GetConnectState());
    }

    [Fact]
    public void LostPushIsResent()
    {
        LogIn();
        var messages = rig.RecordMessages(150);
        var isLost = false;
        server.FrameObserved += frame => isLost |= frame.Status == FrameStatus.Lost;
        // Loses everything until the push is known to have been lost; then the line works again.
        server.Faults.PacketLossRate = 1;
        server.RunUnderLock(() => server.Players.Find(7)!.Push(150, new S2CHeartBeat()));
        rig.WaitUntil(() => isLost);
        server.Faults.PacketLossRate = 0;
        // Passing a time 5 s ahead makes the resend due without a real wait.
        server.Tick(GameServer.Now + 5_000);
        rig.WaitUntil(() => messages.Count > 0);
    }

    [Fact]
    public void ExpiredSessionIsRenewedExceptDuringABattle()
    {
        LogIn();
        server.RunUnderLock(server.Players.EndAllSessions);
        var reconnectTimes = rig.RecordTimes(LoginEvents.Reconnected);
        rig.Client.C2SSwitchFB(true);
        server.DropConnections();
        NetworkEvents.Disconnect.Raise();
        rig.WaitUntil(() => reconnectTimes.Count == 1);
        Assert.False(rig.Client.IsWaitingNetMsg()); // not resent, because the server may have executed it already

        // The battle needs the old session on the server, so this time the client reports a failed
        // login instead of renewing the session.
        rig.FakePorts.IsInBattle = true;
        server.RunUnderLock(server.Players.EndAllSessions);
        NetworkEvents.Disconnect.Raise();
        rig.WaitUntil(() => rig.FakePorts.Calls.Contains("popup: 重登失败"), clockSpeed: 4);
    }

    /// <summary>The loading screen waits for the reply to this request.</summary>
    [Fact]
    public void InitializeRequestIsResentWithANewSession()
    {
        LogIn();
        var messages = rig.RecordMessages(ProtoIdDefine.LOGIN_INITIALIZED);
        server.Faults.IsSilent = true;
        rig.Client.C2SInitialized();
        server.RunUnderLock(server.Players.EndAllSessions);
        server.DropConnections();
        // Faults end before the client reconnects, so the new session is answered. Unlike a role
        // switch, this request has to survive the change of session.
        server.Faults.IsSilent = false;
        NetworkEvents.Disconnect.Raise();
        rig.WaitUntil(() => messages.Count == 1);
    }

    /// <summary>
    /// An account conflict also deletes the stored password, while the other reasons keep it.
    /// TOKEN_ERROR has no entry in the kick data, so it is logged as an error too.
    /// </summary>
    [Theory]
    [InlineData(KickReason.ACCOUNT_CONFLICT, "您的账号在其他设备登录了，即将返回登录界面。", true)]
    [InlineData(KickReason.KICK_BY_GM, "您被GM踢下线了，即将返回登录界面。", false)]
    [InlineData(KickReason.TOKEN_ERROR, "TOKEN不匹配", false)]
    public void KickShowsItsReasonAndEndsTheSession(KickReason reason, string expectedText, bool isLogout)
    {
        PlayerPrefsUtil.SetString(PPDefine.PP_LastLoginPassword, "secret");
        rig.FakePorts.FightEnter = new S2CFightEnter();
        LogIn();
        server.RunUnderLock(() => server.Kick(server.Players.Find(7)!, reason));
        rig.WaitUntil(() => !rig.Client.IsConnectSuccess());
        // The popup must still be the last call after 10 s, so no reconnect attempt has reported
        // anything since.
        rig.AdvanceClock(10, waitsForReplies: false);
        Assert.Equal($"popup: {expectedText}", rig.FakePorts.Calls[^1]);
        Assert.Null(rig.FakePorts.FightEnter);
        // The OK button leads back to the first scene, so an empty one has to be registered before
        // it is pressed.
        Scenes.Register(new SceneSource(Scenes.FirstScene, "Main", static () => { }));
        rig.PressOk!();
        rig.Host.RunFrames(4);
        Assert.Equal(!isLogout, PlayerPrefsUtil.HasKey(PPDefine.PP_LastLoginPassword));
        if (reason == KickReason.TOKEN_ERROR)
        {
            rig.Host.ExpectError("Kick : can not find data : kickReason(TOKEN_ERROR)");
        }
    }

    [Fact]
    public void KickBeforeTheLoginShowsNoPopup()
    {
        rig.Connect(server.Port);
        // Added directly, since the server has no player to kick before a login. The connection
        // closes without a popup.
        rig.Client.AddNetMsg(new NetMsg(0, ProtoIdDefine.LOGIN_KICK, []));
        rig.Host.RunFrames();
        Assert.False(rig.Client.IsConnectSuccess());
        Assert.Empty(rig.FakePorts.Calls);
    }

    private void RequestLogin()
    {
        // Does not wait for the reply, so callers can hold it back or lose it. The token belongs
        // to account 7, as in FakePorts.
        server.RunUnderLock(() => rig.FakePorts.LoginToken = server.Players.CreateLoginToken(7));
        rig.Connect(server.Port);
        rig.Client.C2SLogin();
    }

    private void LogIn()
    {
        RequestLogin();
        rig.WaitUntil(() => rig.Client.m_haveLogin);
        // Lets the work that follows the login finish without moving the clock.
        rig.Host.RunFrames(3, 0);
    }
}
