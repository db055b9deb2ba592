/*
 * Checks when battle messages travel over KCP and when they fall back to TCP. The constructor logs
 * player 7 in to a real GameServer and opens a KCP conversation, and the tests then create,
 * silence or close the client's channel. Send reports which channel the server saw, using the
 * frames that FrameObserved collects. Time sync messages from the server serve as the sign that
 * the channel works.
 */
using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using FleetClient.LocalServer;
using PB;

namespace FleetClient.Tests.Net;

public sealed class BattleChannelTests : IDisposable
{
    private const int Order = ProtoIdDefine.FIGHT_OPERATE;

    /// <summary>
    /// Filled by the server while the test reads it, so it has to be a concurrent queue.
    /// </summary>
    private readonly ConcurrentQueue<ObservedFrame> frames = new();
    private readonly GameServer server = new();
    private readonly NetworkRig rig = new(kcpProtoIds: [Order, ProtoIdDefine.FIGHT_TIME_SYNC]);
    private int conversationId;

    /// <summary>
    /// The order matters: the token must exist before the login, and the conversation can be opened
    /// only for a player the server already knows. Server state is touched under its lock because
    /// the server runs alongside the test.
    /// </summary>
    public BattleChannelTests()
    {
        server.FrameObserved += frames.Enqueue;
        server.RunUnderLock(() => rig.FakePorts.LoginToken = server.Players.CreateLoginToken(7));
        rig.Connect(server.Port);
        rig.Client.C2SLogin();
        rig.WaitUntil(() => rig.Client.m_haveLogin);
        server.RunUnderLock(() => conversationId = server.Kcp.Open(server.Players.Find(7)!));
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
        rig.Client.CreateKcp(server.Kcp.Host, server.Kcp.Port, conversationId);
        // The channel exists but the server has not answered on it yet, so the order must still
        // take TCP.
        Assert.Equal("TCP", Send());
        var timeMessages = rig.RecordMessages(ProtoIdDefine.FIGHT_TIME_SYNC);
        rig.WaitUntil(() => timeMessages.Count > 0, clockSpeed: 1);
        Assert.Equal("KCP", Send());

        rig.Client.DisconnectKcp();
        // This wait must come before the next Send, which clears the collected frames.
        rig.WaitUntil(() => frames.Any(frame => frame.ProtoId == ProtoIdDefine.COMMON_KCP_CLOSE));
        Assert.Equal("TCP", Send());
    }

    [Fact]
    public void SilentKcpChannelIsReopenedDuringOnlineBattles()
    {
        // Without heartbeats the TCP connection outlasts the silence.
        rig.WaitUntil(static () => HeartBeatManager.Instance.HeartbeatTimeOut < 0);
        NetworkEvents.StartHeartBeat.Raise(false);

        rig.Client.CreateKcp(server.Kcp.Host, server.Kcp.Port, conversationId);
        var timeMessages = rig.RecordMessages(ProtoIdDefine.FIGHT_TIME_SYNC);
        // Seven messages about two seconds apart span some 14 seconds, longer than the 11 seconds
        // of silence that close the channel below. An open channel here therefore proves that
        // incoming messages extend its life.
        while (timeMessages.Count < 7)
        {
            // The server's time messages must keep the channel open beyond the timeout.
            var count = timeMessages.Count;
            // 12 × 0.125 = 1.5 seconds pass quickly, short of the two seconds, and the wait below
            // covers the rest.
            rig.Host.RunFrames(12, 0.125); // the next one is due after two seconds
            rig.WaitUntil(() => timeMessages.Count > count, clockSpeed: 5);
        }

        Assert.Equal("KCP", Send());
        server.Faults.IsSilent = true;
        rig.AdvanceClock(11, waitsForReplies: false);
        server.Faults.IsSilent = false;
        Assert.Equal("TCP", Send()); // closed, and not reopened without an online battle

        // RecreateKcp takes the address and conversation from this stored battle entry, so it must
        // be set first.
        rig.FakePorts.FightEnter = new S2CFightEnter
        {
            nettingMode = 1, kcpHost = server.Kcp.Host, kcpPort = server.Kcp.Port, kcpConv = conversationId,
        };
        rig.Client.RecreateKcp();
        // Drops messages from before the reopening, which would end the wait too early.
        timeMessages.Clear();
        rig.WaitUntil(() => timeMessages.Count > 0, clockSpeed: 1);
        Assert.Equal("KCP", Send());
    }

    /// <summary>After a long frame, the player must see the current state of the battle.</summary>
    [Fact]
    public void AllWaitingDatagramsAreReadInOneUpdate()
    {
        var messageCount = 0;
        using var peer = new UdpClient(new IPEndPoint(IPAddress.Loopback, 0));
        using var client = new KcpUdpClient((IPEndPoint)peer.Client.LocalEndPoint!, 7, _ => messageCount++);
        // The client's port is chosen by the system, so the peer learns it from this first
        // datagram. The session needs that address to send anything back.
        client.Send([1]);
        client.Update();
        var clientEndPoint = new IPEndPoint(IPAddress.Any, 0);
        peer.Receive(ref clientEndPoint);
        var session = new KcpSession(7, datagram => peer.Send(datagram, clientEndPoint));
        for (var i = 0; i < 30; i++)
        {
            session.Send(new byte[1400]);
        }

        // All 30 messages go out before the client updates again, and the session never receives
        // an acknowledgement. The single Update must therefore empty the socket by itself.
        session.Flush(0);
        client.Update();
        Assert.Equal(30, messageCount);
    }

    [Fact]
    public void KcpHostMustBeAnIpAddress()
    {
        // Host names are not resolved, so even localhost is refused, and at the call itself.
        Assert.Throws<FormatException>(() => rig.Client.CreateKcp("localhost", 1, 1));
    }

    /// <summary>Sends a battle order and returns the channel through which the server received it.</summary>
    private string Send()
    {
        // Without this, an order from an earlier call could be taken for the new one.
        frames.Clear();
        rig.Client.SendMessage(Order, new C2SFightOperate());
        // ObservedFrame is a struct, so FirstOrDefault yields ProtoId 0 when nothing matches, and
        // 0 means "not seen yet". The clock runs during the wait so that KCP can send and resend.
        var orderFrame = default(ObservedFrame);
        rig.WaitUntil(() => (orderFrame = frames.FirstOrDefault(frame => frame.ProtoId == Order)).ProtoId != 0, clockSpeed: 1);
        return orderFrame.IsKcp ? "KCP" : "TCP";
    }
}
