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
        using var rig = new NetworkRig(unheard: [151]);
        var heard = rig.Hear(Chat);
        var unheard = rig.Hear(151);
        var places = rig.Hear(ProtoIdDefine.LOGIN_QUEUE_INFO);
        rig.Connect(server.Port);
        server.Accept();

        server.Send(Frame.CreateForTcp(1, Chat, [1]), Frame.CreateForTcp(2, Chat, [2]));
        var pieces = Frame.CreateForTcp(3, Chat, new byte[20_000]);
        foreach (var piece in pieces.Chunk(9_000))
        {
            server.Send(piece);
            rig.Host.RunFrames(1, 0);
        }

        var damaged = Frame.CreateForTcp(4, Chat, [4]);
        damaged[^3] ^= 1;
        var queue = Frame.CreateForTcp(0, ProtoIdDefine.LOGIN_QUEUE_INFO, []);
        server.Send(damaged, Frame.CreateForTcp(2, Chat, [9]), Frame.CreateForTcp(5, 151, []), queue, queue);
        server.Send(Frame.CreateForTcp(4, Chat, [4]));
        rig.Until(() => heard.Count == 4);

        Assert.Equal(
            [(1, 1), (2, 1), (3, 20_000), (4, 1)], heard.Select(msg => (msg.m_msgId, msg.m_msgBodyBytes.Length)));
        Assert.Empty(unheard);
        Assert.Equal(2, places.Count);
    }

    [Fact]
    public void InvalidFrameLengthEndsTheSession()
    {
        using var server = new RawServer();
        using var rig = new NetworkRig();
        var heard = rig.Hear(Chat);
        rig.Connect(server.Port);
        server.Accept();

        server.Send([0, 0, 0, 0], Frame.CreateForTcp(1, Chat, []));
        rig.Until(() => rig.Client.GetConnectState() == ConnectStateEnum.Disconnect);
        rig.Pass(10);

        Assert.Equal(["popup: 网络异常"], rig.Neighbours.Told);
        Assert.Empty(heard);
    }

    [Fact]
    public void ReconnectDiscardsPartialFramesAndKeepsTheSession()
    {
        using var server = new RawServer();
        using var rig = new NetworkRig();
        var heard = rig.Hear(Chat);
        rig.Connect(server.Port);
        server.Accept();
        rig.Client.m_haveLogin = true;
        server.Send(Frame.CreateForTcp(1, Chat, new byte[100])[..50]);

        NetworkEvents.Disconnect.Raise();
        rig.Until(rig.Client.IsConnectSuccess);
        server.Accept();
        server.Send(Frame.CreateForTcp(1, Chat, [1]));
        rig.Until(() => heard.Count > 0);

        Assert.Equal([1], heard[0].m_msgBodyBytes);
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
        using var server = new RawServer(queue: 0);
        server.StopAnswering();
        using var rig = new NetworkRig();
        var failures = rig.Listen(NetworkEvents.ConnectFailed);
        rig.Client.Connect("127.0.0.1", server.Port, ConnectServerTypeEnum.GameServer);
        rig.Pass(5);
        Assert.Equal(ConnectStateEnum.Connecting, rig.Client.GetConnectState());
        rig.Client.Connect("127.0.0.1", 1, ConnectServerTypeEnum.GameServer);
        rig.Pass(5);

        Assert.Equal(ConnectStateEnum.Failure, rig.Client.GetConnectState());
        Assert.Equal(["tip 服务器连接失败"], rig.Neighbours.Told);
        Assert.Single(failures);
    }

    [Theory]
    [InlineData("no such host", 1, "Start Connect : ip is invalid : (no such host)")]
    [InlineData("127.0.0.1", 70_000, "Start Connect : (")]
    public void InvalidServerAddressIsLogged(string host, int port, string error)
    {
        using var rig = new NetworkRig();
        rig.Client.Connect(host, port, ConnectServerTypeEnum.GameServer);
        rig.Until(() => rig.Client.GetConnectState() == ConnectStateEnum.Failure);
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
        new ReceiveComp(deliverComp: null!).Init(line);
        server.Send(Frame.CreateForTcp(1, Chat, []));
        rig.Until(() => rig.Host.TakeError("NetworkLog Receive : System.NullReferenceException"));
    }

    [Fact]
    public void ClientReconnectsAfterAnImmediateDisconnect()
    {
        using var server = new RawServer();
        using var rig = new NetworkRig();
        rig.Client.Connect("127.0.0.1", server.Port, ConnectServerTypeEnum.GameServer);
        using (var line = server.Accept())
        {
            line.LingerState = new LingerOption(true, 0);
        }

        rig.Until(() => rig.Client.GetConnectState() != ConnectStateEnum.Connecting);
        rig.Pass(4);
        NetworkEvents.Disconnect.Raise();
        rig.Until(rig.Client.IsConnectSuccess);
    }

    [Fact]
    public void NetworkLossDisconnectsUntilTheNetworkIsBack()
    {
        using var server = new RawServer();
        using var rig = new NetworkRig();
        rig.Connect(server.Port);
        Device.ReachabilityOverride = Reachability.None;
        rig.Pass(1.875);
        Assert.True(rig.Client.IsConnectSuccess());
        rig.Pass(0.125);
        Assert.False(rig.Client.IsConnectSuccess());
        Device.ReachabilityOverride = null;
        rig.Until(rig.Client.IsConnectSuccess);
    }
}
