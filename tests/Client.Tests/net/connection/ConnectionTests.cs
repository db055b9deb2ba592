/*
 * Tests the client's TCP connection against a RawServer that sends exact bytes over a loopback
 * socket. NetworkRig supplies the client, a record of its calls and a clock that the test moves.
 * Whatever depends on the sockets goes through WaitUntil, which runs frames without moving the
 * clock, while time limits are reached with AdvanceClock. The rig changes process-wide state such
 * as Device.ReachabilityOverride, so it must be disposed before another test builds its own.
 */
using System.Net.Sockets;
using FleetEngine;
using static FleetClient.NetworkDefine;

namespace FleetClient.Tests.Net;

public class ConnectionTests
{
    private const int Chat = 150;

    [Fact]
    public void FramesAreDeliveredOnceAndInOrder()
    {
        using var server = new RawServer();
        using var rig = new NetworkRig(ignoredProtoIds: [151]);
        var messages = rig.RecordMessages(Chat);
        var droppedMessages = rig.RecordMessages(151);
        var queueMessages = rig.RecordMessages(ProtoIdDefine.LOGIN_QUEUE_INFO);
        rig.Connect(server.Port);
        server.Accept();

        server.Send(Frame.CreateForTcp(1, Chat, [1]), Frame.CreateForTcp(2, Chat, [2]));
        // A frame has 15 bytes besides its body, so these 20,015 bytes go out as chunks of 9,000,
        // 9,000 and 2,015. Engine frames run in between, so the client has to keep partial data.
        var frame = Frame.CreateForTcp(3, Chat, new byte[20_000]);
        foreach (var chunk in frame.Chunk(9_000))
        {
            server.Send(chunk);
            rig.Host.RunFrames(1, 0);
        }

        var damagedFrame = Frame.CreateForTcp(4, Chat, [4]);
        // Flips a bit of the single body byte, which sits before the two trailing bytes.
        damagedFrame[^3] ^= 1;
        var queueFrame = Frame.CreateForTcp(0, ProtoIdDefine.LOGIN_QUEUE_INFO, []);
        // The first three frames must not reach a listener: one is damaged, one repeats id 2, and
        // 151 is ignored. Both queue frames arrive, because id 0 is exempt from the check for
        // repeated ids.
        server.Send(damagedFrame, Frame.CreateForTcp(2, Chat, [9]), Frame.CreateForTcp(5, 151, []), queueFrame, queueFrame);
        // Still accepted, so neither the damaged copy nor the ignored id 5 has used up id 4.
        server.Send(Frame.CreateForTcp(4, Chat, [4]));
        rig.WaitUntil(() => messages.Count == 4);

        Assert.Equal(
            [(1, 1), (2, 1), (3, 20_000), (4, 1)], messages.Select(msg => (msg.m_msgId, msg.m_msgBodyBytes.Length)));
        Assert.Empty(droppedMessages);
        Assert.Equal(2, queueMessages.Count);
    }

    [Fact]
    public void InvalidFrameLengthEndsTheSession()
    {
        using var server = new RawServer();
        using var rig = new NetworkRig();
        var messages = rig.RecordMessages(Chat);
        rig.Connect(server.Port);
        server.Accept();

        // A length of zero ends the session, so the valid frame behind it must not be delivered.
        server.Send([0, 0, 0, 0], Frame.CreateForTcp(1, Chat, []));
        rig.WaitUntil(() => rig.Client.GetConnectState() == ConnectStateEnum.Disconnect);
        rig.AdvanceClock(10);

        Assert.Equal(["popup: 网络异常"], rig.FakePorts.Calls);
        Assert.Empty(messages);
    }

    [Fact]
    public void ReconnectDiscardsPartialFramesAndKeepsTheSession()
    {
        using var server = new RawServer();
        using var rig = new NetworkRig();
        var messages = rig.RecordMessages(Chat);
        rig.Connect(server.Port);
        server.Accept();
        rig.Client.m_haveLogin = true;
        // Sends 50 of 115 bytes. If the client kept them, it would take the start of the next
        // connection's frame for the rest of this body.
        server.Send(Frame.CreateForTcp(1, Chat, new byte[100])[..50]);

        NetworkEvents.Disconnect.Raise();
        rig.WaitUntil(rig.Client.IsConnectSuccess);
        server.Accept();
        server.Send(Frame.CreateForTcp(1, Chat, [1]));
        rig.WaitUntil(() => messages.Count > 0);

        Assert.Equal([1], messages[0].m_msgBodyBytes);
        // The protocol id starts at byte 9, after the 4-byte length, one more byte and the 4-byte
        // message id.
        Assert.Equal(ProtoIdDefine.LOGIN_RECONNECT, new ByteBuffer(server.Read()[9..]).ReadInt());
    }

    [Fact]
    public void FramesAreSentInOrderOverASlowConnection()
    {
        using var server = new RawServer();
        using var rig = new NetworkRig();
        rig.Connect(server.Port);
        server.Accept();

        var body = new byte[60_000];
        // Queues about 12 MB before the server reads its first byte, so sending has to cope with a
        // receiver that lags behind.
        for (var i = 0; i < 200; i++)
        {
            rig.Client.SendMessageForLua(Chat, body);
        }

        for (var id = 1; id <= 200; id++)
        {
            Assert.Equal(id, new ByteBuffer(server.Read()[5..]).ReadInt());
        }
    }

    [Fact]
    public void ConnectTimesOutOnce()
    {
        // With a backlog of 0, the connection made by StopAccepting fills the queue, and the
        // client's attempt hangs instead of being accepted or refused.
        using var server = new RawServer(backlog: 0);
        server.StopAccepting();
        using var rig = new NetworkRig();
        var failureTimes = rig.RecordTimes(NetworkEvents.ConnectFailed);
        rig.Client.Connect("127.0.0.1", server.Port, ConnectServerTypeEnum.GameServer);
        rig.AdvanceClock(5);
        Assert.Equal(ConnectStateEnum.Connecting, rig.Client.GetConnectState());
        // Must be ignored while the first attempt is running, whose limit is reached after 5 + 5
        // seconds.
        rig.Client.Connect("127.0.0.1", 1, ConnectServerTypeEnum.GameServer);
        rig.AdvanceClock(5);

        Assert.Equal(ConnectStateEnum.Failure, rig.Client.GetConnectState());
        Assert.Equal(["tip 服务器连接失败"], rig.FakePorts.Calls);
        Assert.Single(failureTimes);
    }

    /// <summary>
    /// The second case fails because 70,000 is above the highest TCP port, 65,535.
    /// </summary>
    [Theory]
    [InlineData("no such host", 1, "Start Connect : ip is invalid : (no such host)")]
    [InlineData("127.0.0.1", 70_000, "Start Connect : (")]
    public void InvalidServerAddressIsLogged(string host, int port, string error)
    {
        using var rig = new NetworkRig();
        rig.Client.Connect(host, port, ConnectServerTypeEnum.GameServer);
        rig.WaitUntil(() => rig.Client.GetConnectState() == ConnectStateEnum.Failure);
        rig.Host.ExpectError(error);
    }

    [Fact]
    public void ReceiveErrorIsLogged()
    {
        using var server = new RawServer();
        using var rig = new NetworkRig();
        using var line = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        line.Connect("127.0.0.1", server.Port);
        server.Accept();
        // The null argument makes handling the received frame throw, and the exception has to end
        // up in the log.
        new ReceiveComp(deliverComp: null!).Init(line);
        server.Send(Frame.CreateForTcp(1, Chat, []));
        rig.WaitUntil(() => rig.Host.TakeError("NetworkLog Receive : System.NullReferenceException"));
    }

    [Fact]
    public void ClientReconnectsAfterAnImmediateDisconnect()
    {
        using var server = new RawServer();
        using var rig = new NetworkRig();
        rig.Client.Connect("127.0.0.1", server.Port, ConnectServerTypeEnum.GameServer);
        using (var line = server.Accept())
        {
            // A linger time of 0 makes closing reset the connection instead of shutting it down in
            // the normal way.
            line.LingerState = new LingerOption(true, 0);
        }

        rig.WaitUntil(() => rig.Client.GetConnectState() != ConnectStateEnum.Connecting);
        rig.AdvanceClock(4);
        NetworkEvents.Disconnect.Raise();
        // Needs no second Accept, because the system completes the handshake for connections
        // waiting in the listener's backlog.
        rig.WaitUntil(rig.Client.IsConnectSuccess);
    }

    [Fact]
    public void NetworkLossDisconnectsUntilTheNetworkIsBack()
    {
        using var server = new RawServer();
        using var rig = new NetworkRig();
        rig.Connect(server.Port);
        Device.ReachabilityOverride = Reachability.None;
        // These 15 steps of 0.125 s stay just below the 2 s at which the loss is noticed; the next
        // step reaches it.
        rig.AdvanceClock(1.875);
        Assert.True(rig.Client.IsConnectSuccess());
        rig.AdvanceClock(0.125);
        Assert.False(rig.Client.IsConnectSuccess());
        Device.ReachabilityOverride = null;
        rig.WaitUntil(rig.Client.IsConnectSuccess);
    }
}
