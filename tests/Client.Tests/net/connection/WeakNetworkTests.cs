using FleetClient.LocalServer;
using FleetEngine;
using static FleetClient.NetworkDefine;

namespace FleetClient.Tests.Net;

public class WeakNetworkTests
{
    private const int Tracked = 150;
    private const int Repeatable = 151;

    [Fact]
    public void UnansweredRequestIsSentFourTimesBeforeDisconnecting()
    {
        using var server = new RawServer();
        using var rig = new NetworkRig(resent: [Tracked]);
        rig.Connect(server.Port);
        server.Accept();
        var lost = rig.Listen(NetworkEvents.Disconnect);

        rig.Client.SendMessageForLua(Tracked, [1, 2, 3]);
        rig.Client.SendMessageForLua(Tracked, [4]);
        var first = server.Read();
        foreach (var _ in Enumerable.Range(0, 3))
        {
            rig.Pass(3.875);
            Assert.True(server.HasNothingToRead);
            rig.Pass(0.125);
            Assert.Equal(first, server.Read());
        }

        rig.Pass(10);
        Assert.Equal(["16.0"], lost);
    }

    [Fact]
    public void ReconnectRestartsTheTimeoutOfRequests()
    {
        using var server = new RawServer();
        using var rig = new NetworkRig(resent: [Tracked]);
        rig.Connect(server.Port);
        rig.Client.m_haveLogin = true;
        rig.Client.SendMessageForLua(Tracked, []);
        var lost = rig.Listen(NetworkEvents.Disconnect);
        rig.Pass(16);
        rig.Until(rig.Client.IsConnectSuccess);
        rig.Pass(3.875);
        Assert.Equal(["16.0"], lost);
        rig.Pass(0.125);
        Assert.Equal(["16.0", "20.0"], lost);
    }

    [Fact]
    public void NewRequestDoesNotChangeTheReconnectTimeout()
    {
        using var server = new RawServer(queue: 0);
        using var rig = new NetworkRig(resent: [Tracked], resentOften: [Repeatable]);
        rig.Connect(server.Port);
        server.Accept();
        server.StopAnswering();
        rig.Client.SendMessageForLua(Tracked, []);
        var lost = rig.Listen(NetworkEvents.Disconnect);
        rig.Pass(17);
        rig.Client.SendMessageForLua(Repeatable, []);
        rig.Pass(13);
        Assert.Equal(["16.0"], lost);
        Assert.DoesNotContain(rig.Neighbours.Told, static line => line.StartsWith("popup"));
    }

    [Fact]
    public void RequestsAreResentInOrder()
    {
        using var server = new RawServer();
        using var rig = new NetworkRig(resentOften: [Repeatable]);
        rig.Connect(server.Port);
        server.Accept();
        rig.Client.SendMessageForLua(Repeatable, [1]);
        rig.Client.SendMessageForLua(Repeatable, [2]);
        var sent = new[] { server.Read(), server.Read() };
        rig.Pass(4);
        Assert.Equal(sent, [server.Read(), server.Read()]);
    }

    [Fact]
    public void ReconnectResendsOnlyUnansweredRequestsInOrder()
    {
        using var server = new RawServer();
        using var rig = new NetworkRig(resent: [Tracked], resentOften: [Repeatable]);
        rig.Connect(server.Port);
        server.Accept();
        rig.Client.SendMessageForLua(Tracked, []);
        rig.Client.SendMessageForLua(Repeatable, [1]);
        rig.Client.SendMessageForLua(Repeatable, [2]);
        var sent = Enumerable.Range(0, 3).Select(_ => server.Read()).ToList();

        rig.Client.OnReviceMsgId(1);
        LoginEvents.Reconnected.Raise();
        Assert.Equal(sent[1..], [server.Read(), server.Read()]);
    }

    [Fact]
    public void LoginRequestIsNotResentOnTheSameConnection()
    {
        using var server = new RawServer();
        using var rig = new NetworkRig(resent: [ProtoIdDefine.LOGIN_LOGIN]);
        rig.Connect(server.Port);
        server.Accept();
        var lost = rig.Listen(NetworkEvents.Disconnect);
        rig.Client.C2SLogin();
        server.Read();
        rig.Pass(20);
        Assert.Equal(["15.0"], lost);
        Assert.True(server.HasNothingToRead);
    }

    [Fact]
    public void ReplyCompletesItsRequestUnlessDamaged()
    {
        using var server = new RawServer();
        using var rig = new NetworkRig(resent: [Tracked], resentOften: [Repeatable]);
        var signs = new List<string>();
        NetworkEvents.ShowWaiting.Listen((kind, isShown) => signs.Add($"{kind} {isShown}"));
        rig.Connect(server.Port);
        server.Accept();
        signs.Clear();

        rig.Client.SendMessageForLua(Tracked, []);
        rig.Client.SendMessageForLua(Repeatable, []);
        rig.Client.SendMessageForLua(Repeatable, []);
        Assert.Equal("protoId : 150,151,151,", rig.Client.GetWaitingNetMsgIdString());
        var damaged = Frame.CreateForTcp(1, Tracked, [1]);
        damaged[^3] ^= 1;
        server.Send(damaged, Frame.CreateForTcp(3, Repeatable, []), Frame.CreateForTcp(77, Repeatable, []));
        rig.Until(() => rig.Client.GetWaitingNetMsgDicByMsgId().Count == 2);
        Assert.True(rig.Client.IsWaitingProto(Tracked));
        Assert.True(rig.Client.IsWaitingProto(Repeatable));

        server.Send(Frame.CreateForTcp(1, Tracked, [1]), Frame.CreateForTcp(2, ProtoIdDefine.COMMON_RESULT, []));
        rig.Until(() => !rig.Client.IsWaitingNetMsg());
        Assert.Equal("", rig.Client.GetWaitingNetMsgIdString());
        Assert.Equal(["WeekNet True", "WeekNet True", "WeekNet True", "ReconnectNoNet False", "WeekNet False"], signs);
    }

    [Fact]
    public void IsAllResendTracksEveryMessage()
    {
        using var rig = new NetworkRig(resent: [Tracked]);
        Assert.Equal((true, false), (rig.Client.IsNeedWait(Tracked), rig.Client.IsNeedWait(Repeatable)));
        ClientState.ResendsAllRequests = true;
        Assert.Equal((true, true), (rig.Client.IsNeedWait(Tracked), rig.Client.IsNeedWait(Repeatable)));
    }

    [Fact]
    public void ReconnectGivesUpAfterThreeAttempts()
    {
        using var server = new RawServer(port: LocalPort.FindFreePort()); // no other program may get it when it is closed
        using var rig = new NetworkRig(resent: [Tracked]);
        rig.Connect(server.Port);
        server.Accept();
        rig.Client.SendMessageForLua(Tracked, []);
        server.Dispose();

        var failures = rig.Listen(NetworkEvents.ConnectFailed);
        NetworkEvents.Disconnect.Raise();
        while (!rig.Neighbours.Told.Contains("popup: 网络异常"))
        {
            rig.Until(() => rig.Client.GetConnectState() != ConnectStateEnum.Connecting);
            rig.Pass(0.125, isAnswered: false);
        }

        Assert.InRange(Clock.RealNow, 10, 11);
        rig.Pass(60);
        Assert.Equal(3, failures.Count);
        Assert.Equal(1, rig.Neighbours.Told.Count(line => line.StartsWith("popup")));
        Assert.Equal(ConnectStateEnum.Disconnect, rig.Client.GetConnectState());
        rig.Host.ExpectError("NetworkLog can not receive : m_protoId(protoId : 150,)");
    }

    [Fact]
    public void MessageIdsWrapAfterTheMaximum()
    {
        using var rig = new NetworkRig();
        Assert.False(rig.Client.IsReceivedMsgId(5));
        Assert.True(rig.Client.IsReceivedMsgId(5));
        var ids = new MsgIdComp();
        ids.Reset(int.MaxValue - 1);
        Assert.Equal([int.MaxValue, 0, 1], new[] { ids.Get(), ids.Get(), ids.Get() });
        Assert.False(rig.Client.IsReceivedMsgId(5));
    }
}
