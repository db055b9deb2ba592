using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using FleetClient.LocalServer;
using PB;

namespace FleetClient.Tests.Net;

public sealed class BattleChannelTests : IDisposable
{
    private const int Order = ProtoIdDefine.FIGHT_OPERATE;

    private readonly ConcurrentQueue<ObservedFrame> seen = new();
    private readonly GameServer server = new();
    private readonly NetworkRig rig = new(overKcp: [Order, ProtoIdDefine.FIGHT_TIME_SYNC]);
    private int conversation;

    public BattleChannelTests()
    {
        server.FrameObserved += seen.Enqueue;
        server.RunUnderLock(() => rig.Neighbours.LoginToken = server.Players.CreateLoginToken(7));
        rig.Connect(server.Port);
        rig.Client.C2SLogin();
        rig.Until(() => rig.Client.m_haveLogin);
        server.RunUnderLock(() => conversation = server.Kcp.Open(server.Players.Find(7)!));
        rig.Client.Listen<S2CFightTimeSync>(
            ProtoIdDefine.FIGHT_TIME_SYNC, reply => rig.Client.SyncTime(reply.fightTime!));
        rig.Client.C2SInitialized();
    }

    public void Dispose()
    {
        rig.Dispose();
        server.Dispose();
    }

    [Fact]
    public void BattleMessagesUseKcpOnceTheServerHasReplied()
    {
        rig.Client.CreateKcp(server.Kcp.Host, server.Kcp.Port, conversation);
        Assert.Equal("TCP", Send());
        var clocks = rig.Hear(ProtoIdDefine.FIGHT_TIME_SYNC);
        rig.Until(() => clocks.Count > 0, clockSpeed: 1);
        Assert.Equal("KCP", Send());

        rig.Client.DisconnectKcp();
        rig.Until(() => seen.Any(frame => frame.ProtoId == ProtoIdDefine.COMMON_KCP_CLOSE));
        Assert.Equal("TCP", Send());
    }

    [Fact]
    public void SilentKcpChannelIsReopenedDuringOnlineBattles()
    {
        // Without heartbeats the TCP connection outlasts the silence.
        rig.Until(static () => HeartBeatManager.Instance.HeartbeatTimeOut < 0);
        NetworkEvents.StartHeartBeat.Raise(false);

        rig.Client.CreateKcp(server.Kcp.Host, server.Kcp.Port, conversation);
        var clocks = rig.Hear(ProtoIdDefine.FIGHT_TIME_SYNC);
        while (clocks.Count < 7)
        {
            // The server's time messages must keep the channel open beyond the timeout.
            var count = clocks.Count;
            rig.Host.RunFrames(12, 0.125); // the next one is due after two seconds
            rig.Until(() => clocks.Count > count, clockSpeed: 5);
        }

        Assert.Equal("KCP", Send());
        server.Faults.IsSilent = true;
        rig.Pass(11, isAnswered: false);
        server.Faults.IsSilent = false;
        Assert.Equal("TCP", Send()); // closed, and not reopened without an online battle

        rig.Neighbours.FightEnter = new S2CFightEnter
        {
            nettingMode = 1, kcpHost = server.Kcp.Host, kcpPort = server.Kcp.Port, kcpConv = conversation,
        };
        rig.Client.RecreateKcp();
        clocks.Clear();
        rig.Until(() => clocks.Count > 0, clockSpeed: 1);
        Assert.Equal("KCP", Send());
    }

    /// <summary>After a long frame, the player must see the current state of the battle.</summary>
    [Fact]
    public void AllWaitingDatagramsAreReadInOneUpdate()
    {
        var heard = 0;
        using var peer = new UdpClient(new IPEndPoint(IPAddress.Loopback, 0));
        using var client = new KcpUdpClient((IPEndPoint)peer.Client.LocalEndPoint!, 7, _ => heard++);
        client.Send([1]);
        client.Update();
        var from = new IPEndPoint(IPAddress.Any, 0);
        peer.Receive(ref from);
        var session = new KcpSession(7, datagram => peer.Send(datagram, from));
        for (var i = 0; i < 30; i++)
        {
            session.Send(new byte[1400]);
        }

        session.Flush(0);
        client.Update();
        Assert.Equal(30, heard);
    }

    [Fact]
    public void KcpHostMustBeAnIpAddress()
    {
        Assert.Throws<FormatException>(() => rig.Client.CreateKcp("localhost", 1, 1));
    }

    /// <summary>Sends a battle order and returns the channel through which the server received it.</summary>
    private string Send()
    {
        seen.Clear();
        rig.Client.SendMessage(Order, new C2SFightOperate());
        var order = default(ObservedFrame);
        rig.Until(() => (order = seen.FirstOrDefault(frame => frame.ProtoId == Order)).ProtoId != 0, clockSpeed: 1);
        return order.IsKcp ? "KCP" : "TCP";
    }
}
