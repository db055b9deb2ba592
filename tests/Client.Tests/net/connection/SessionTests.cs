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
    private readonly NetworkRig rig = new(
        resent:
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
        NetworkEvents.StartHeartBeat.Listen(on => events.Add($"beat {on}"));
        LoginEvents.LoginReplied.Listen(on => events.Add($"back {on}"));
        LoginEvents.GameServerLoginSucceeded.Listen(() => events.Add("in"));
        LogIn();

        Assert.Equal(["beat True", "back False", "in"], events);
        Assert.Equal(["no queue", "scripts"], rig.Neighbours.Told);
        Assert.Contains("指挥官7", Player.Instance.RoleInfo?.roleName);
        Assert.InRange(HeartBeatManager.Instance.ServerTpMsec, GameServer.Now - 60_000, GameServer.Now + 60_000);

        var hello = rig.Hear(300);
        server.RunUnderLock(() => server.Players.Find(7)!.Push(300, new S2CHeartBeat()));
        rig.Until(() => rig.Client.LastPushIndex == -2); // the first push contained the play time of minors
        rig.Host.RunFrames();
        Assert.Empty(hello);
        rig.Client.C2SInitialized();
        rig.Until(() => hello.Count == 1);
    }

    [Fact]
    public void WrongLoginTokenIsRejected()
    {
        var results = new List<S2CResult>();
        CommonEvents.ServerResult.Listen(results.Add);
        server.RunUnderLock(() => server.Players.CreateLoginToken(7));
        rig.Neighbours.LoginToken = "guessed";
        rig.Connect(server.Port);
        rig.Client.C2SLogin();
        rig.Until(() => results.Count == 1);
        Assert.Equal(ProtoIdDefine.LOGIN_LOGIN, results[0].cmd);
        Assert.False(rig.Client.m_haveLogin);
    }

    [Fact]
    public void FullServerQueuesThePlayer()
    {
        server.RunUnderLock(() => server.Players.Capacity = 0);
        AskForLogin();
        rig.Until(() => rig.Neighbours.Told.Count > 0);
        Assert.Equal(["queue 1"], rig.Neighbours.Told);
        Assert.False(rig.Client.m_haveLogin);
        Assert.False(HeartBeatManager.Instance.IsCanSend);

        server.RunUnderLock(() => server.Players.Capacity = 1);
        rig.Until(() => rig.Client.m_haveLogin);
    }

    [Fact]
    public void NewPlayersSeeTheOpeningVideo()
    {
        var file = Path.Combine(rig.Host.Folders.Cache, ConfigPath.GetFilePath(nameof(GuideBookCategory)));
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllBytes(
            file, ProtobufHelper.ToBytes(new GuideBookCategory { list = { new GuideBook { Id = 1, guideId = 1001 } } }));
        ConfigComponentSystem.Files = new FolderConfigFiles(rig.Host.Folders.Cache);
        ConfigComponent.Instance = new ConfigComponent();
        XmlSetting.Instance.m_isStartGuide = true;
        LogIn();
        XmlSetting.Instance.m_isStartGuide = false;
        (ConfigComponent.Instance, ConfigComponentSystem.Files) = (null, null);
        Assert.Equal("video", rig.Neighbours.Told[^1]);
    }

    [Fact]
    public void ReconnectRepeatsUnansweredRequests()
    {
        LogIn();
        var token = rig.Client.m_token;
        rig.Pass(5);
        server.Faults.IsSilent = true;
        rig.Client.C2SSwitchFB(true);
        server.DropConnections();
        rig.Pass(18, isAnswered: false);
        server.Faults.IsSilent = false;
        rig.Until(() => !rig.Client.IsWaitingNetMsg() && HeartBeatManager.Instance.IsCanSend, clockSpeed: 4);
        Assert.Equal(token, rig.Client.m_token);
        Assert.DoesNotContain(rig.Neighbours.Told, line => line.StartsWith("popup"));
        Assert.DoesNotContain(rig.Host.Lines, line => line.Contains(token));
    }

    /// <summary>A restarted server would execute them again.</summary>
    [Fact]
    public void RequestsAreNotResentBeforeTheSessionIsResumed()
    {
        LogIn();
        var seen = new ConcurrentQueue<ObservedFrame>();
        server.FrameObserved += seen.Enqueue;
        server.Faults.IsSilent = true;
        rig.Client.C2SSwitchFB(true);
        rig.Until(() => Count(ProtoIdDefine.ROLE_SWITCH_FB) == 1);
        NetworkEvents.Disconnect.Raise();
        rig.Until(() => Count(ProtoIdDefine.LOGIN_RECONNECT) == 1);
        rig.Pass(5, isAnswered: false);
        rig.Until(() => Count(ProtoIdDefine.LOGIN_RECONNECT) == 2);

        // The network thread reports a reply before the main thread handles it.
        rig.Client.OnReviceMsgId(seen.Last(static frame => frame.ProtoId == ProtoIdDefine.LOGIN_RECONNECT).MsgId);
        rig.Host.RunFrames(1, 0);
        rig.Client.SendMessageForLua(ProtoIdDefine.MAIL_GET_LIST, []);
        rig.Until(() => Count(ProtoIdDefine.MAIL_GET_LIST) == 1);
        Assert.Equal(1, Count(ProtoIdDefine.ROLE_SWITCH_FB));

        int Count(int protoId) => seen.Count(frame => frame.ProtoId == protoId);
    }

    [Fact]
    public void PlayersReconnectAfterAServerRestart()
    {
        LogIn();
        server.IsOpen = false;
        NetworkEvents.Disconnect.Raise();
        rig.Until(() => rig.Neighbours.Told[^1] == "tip 服务器连接失败");
        rig.Pass(1, isAnswered: false);
        server.IsOpen = true;
        while (!rig.Client.IsConnectSuccess())
        {
            rig.Pass(0.125, isAnswered: false);
            rig.Until(() => rig.Client.GetConnectState() != NetworkDefine.ConnectStateEnum.Connecting);
        }

        rig.Until(() => HeartBeatManager.Instance.IsCanSend);
        Assert.DoesNotContain(rig.Neighbours.Told, line => line.StartsWith("popup"));
    }

    [Fact]
    public void LoginIsResentIfItsReplyWasLost()
    {
        server.Faults.IsSilent = true;
        AskForLogin();
        server.DropConnections();
        server.Faults.IsSilent = false;
        NetworkEvents.Disconnect.Raise();
        rig.Until(() => rig.Client.m_haveLogin);
    }

    [Fact]
    public void PushIdsStartAgainWithANewSession()
    {
        using var raw = new RawServer();
        var heard = rig.Hear(150);
        rig.Connect(raw.Port);
        raw.Accept();
        rig.Client.m_haveLogin = true;
        raw.Send(Frame.CreateForTcp(-1, 150, [1]));
        rig.Until(() => heard.Count == 1);

        NetworkEvents.Disconnect.Raise();
        rig.Until(rig.Client.IsConnectSuccess);
        raw.Accept();
        rig.Host.RunFrames(2, 0);
        var id = new ByteBuffer(raw.Read()[5..9]).ReadInt();
        var reply = new S2CReconnect { result = ReconnectResult.RELOGIN_SUCCESS };
        raw.Send(
            Frame.CreateForTcp(id, ProtoIdDefine.LOGIN_RECONNECT, ProtobufNetUtil.Serialize(reply)),
            Frame.CreateForTcp(-1, 150, [2]),
            Frame.CreateForTcp(-1, 150, [2]),
            Frame.CreateForTcp(-2, 150, [3]));
        rig.Until(() => heard.Count == 3);
        Assert.Equal([1, 2, 3], heard.Select(static msg => (int)msg.m_msgBodyBytes[0]));
    }

    [Fact]
    public void RejectedReconnectEndsTheSession()
    {
        LogIn();
        rig.Client.m_token = "wrong";
        rig.Client.C2SSwitchFB(true);
        server.DropConnections();
        NetworkEvents.Disconnect.Raise();
        rig.Until(() => rig.Neighbours.Told[^1].StartsWith("popup"));
        rig.Pass(60, isAnswered: false);
        Assert.Equal("popup: TOKEN不匹配", Assert.Single(rig.Neighbours.Told, line => line.StartsWith("popup")));
        Assert.False(rig.Client.IsWaitingNetMsg());
        Assert.Equal(NetworkDefine.ConnectStateEnum.Disconnect, rig.Client.GetConnectState());
    }

    [Fact]
    public void LostPushIsResent()
    {
        LogIn();
        var heard = rig.Hear(150);
        var isLost = false;
        server.FrameObserved += frame => isLost |= frame.Status == FrameStatus.Lost;
        server.Faults.Loss = 1;
        server.RunUnderLock(() => server.Players.Find(7)!.Push(150, new S2CHeartBeat()));
        rig.Until(() => isLost);
        server.Faults.Loss = 0;
        server.Tick(GameServer.Now + 5_000);
        rig.Until(() => heard.Count > 0);
    }

    [Fact]
    public void ExpiredSessionIsRenewedExceptDuringABattle()
    {
        LogIn();
        server.RunUnderLock(server.Players.EndAllSessions);
        var resumed = rig.Listen(LoginEvents.Reconnected);
        rig.Client.C2SSwitchFB(true);
        server.DropConnections();
        NetworkEvents.Disconnect.Raise();
        rig.Until(() => resumed.Count == 1);
        Assert.False(rig.Client.IsWaitingNetMsg()); // not resent, because the server may have executed it already

        rig.Neighbours.IsInBattle = true;
        server.RunUnderLock(server.Players.EndAllSessions);
        NetworkEvents.Disconnect.Raise();
        rig.Until(() => rig.Neighbours.Told.Contains("popup: 重登失败"), clockSpeed: 4);
    }

    /// <summary>The loading screen waits for the reply to this request.</summary>
    [Fact]
    public void InitializeRequestIsResentWithANewSession()
    {
        LogIn();
        var heard = rig.Hear(ProtoIdDefine.LOGIN_INITIALIZED);
        server.Faults.IsSilent = true;
        rig.Client.C2SInitialized();
        server.RunUnderLock(server.Players.EndAllSessions);
        server.DropConnections();
        server.Faults.IsSilent = false;
        NetworkEvents.Disconnect.Raise();
        rig.Until(() => heard.Count == 1);
    }

    [Theory]
    [InlineData(KickReason.ACCOUNT_CONFLICT, "您的账号在其他设备登录了，即将返回登录界面。", true)]
    [InlineData(KickReason.KICK_BY_GM, "您被GM踢下线了，即将返回登录界面。", false)]
    [InlineData(KickReason.TOKEN_ERROR, "TOKEN不匹配", false)]
    public void KickShowsItsReasonAndEndsTheSession(KickReason reason, string text, bool isLogout)
    {
        PlayerPrefsUtil.SetInt("kept", 1);
        rig.Neighbours.FightEnter = new S2CFightEnter();
        LogIn();
        server.RunUnderLock(() => server.Kick(server.Players.Find(7)!, reason));
        rig.Until(() => !rig.Client.IsConnectSuccess());
        rig.Pass(10, isAnswered: false);
        Assert.Equal($"popup: {text}", rig.Neighbours.Told[^1]);
        Assert.Null(rig.Neighbours.FightEnter);
        Scenes.Register(new SceneSource(Scenes.FirstScene, "Main", static () => { }));
        rig.PressOk!();
        rig.Host.RunFrames(4);
        Assert.Equal(!isLogout, PlayerPrefsUtil.HasKey("kept"));
        if (reason == KickReason.TOKEN_ERROR)
        {
            rig.Host.ExpectError("Kick : can not find data : kickReason(TOKEN_ERROR)");
        }
    }

    [Fact]
    public void KickBeforeTheLoginShowsNoPopup()
    {
        rig.Connect(server.Port);
        rig.Client.AddNetMsg(new NetMsg(0, ProtoIdDefine.LOGIN_KICK, []));
        rig.Host.RunFrames();
        Assert.False(rig.Client.IsConnectSuccess());
        Assert.Empty(rig.Neighbours.Told);
    }

    private void AskForLogin()
    {
        server.RunUnderLock(() => rig.Neighbours.LoginToken = server.Players.CreateLoginToken(7));
        rig.Connect(server.Port);
        rig.Client.C2SLogin();
    }

    private void LogIn()
    {
        AskForLogin();
        rig.Until(() => rig.Client.m_haveLogin);
        rig.Host.RunFrames(3, 0);
    }
}
