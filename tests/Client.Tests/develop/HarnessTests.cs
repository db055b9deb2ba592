using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using FleetClient.LocalServer;
using FleetClient.Tests.Net;
using FleetEngine;

namespace FleetClient.Tests.Develop;

/// <summary>Developer tools for the network: UDP client, byte recorder and test harnesses.</summary>
public sealed class HarnessTests : IDisposable
{
    private readonly NetworkRig rig = new();

    public void Dispose() => rig.Dispose();

    [Theory]
    [InlineData("127.0.0.1")]
    [InlineData("::1")]
    public void UdpClientAcceptsOnlyTheServersDatagrams(string address)
    {
        if (address.Contains(':') && !Socket.OSSupportsIPv6)
        {
            return;
        }

        using var server = Bind(address);
        using var stranger = Bind(address);
        var delivery = new DeliverComp();
        var heard = new List<NetMsg>();
        delivery.StartDelivery();
        delivery.m_deliverManager.AddListener(301, heard.Add);
        var line = new UdpClientSocket(delivery);
        line.SendMessage(300, new ByteBuffer());
        line.SetSocket(address, ((IPEndPoint)server.LocalEndPoint!).Port);
        line.SetSocket("no such host.invalid", 1);

        var body = new ByteBuffer();
        body.WriteBytes([7, 8, 9]);
        line.SendMessage(300, body);
        EndPoint client = new IPEndPoint(IPAddress.Parse(address), 0);
        var datagram = new byte[100];
        var length = server.ReceiveFrom(datagram, ref client);
        Assert.Equal([0, 0, 0, 8, 0, 0, 0, 1, 44, 7, 8, 9], datagram[..length]);

        stranger.SendTo([0, 0, 0, 1, 45, 6], client);
        server.SendTo([0, 0, 0], client);
        server.SendTo([0, 0, 0, 1, 45, 1, 2, 3, 4], client);
        rig.Until(() =>
        {
            delivery.Update();
            return heard.Count > 0;
        });
        Assert.Equal((0, 301, -1f), (heard[0].m_msgId, heard[0].m_protoId, heard[0].m_timeOut));
        Assert.Equal([1, 2, 3, 4], Assert.Single(heard).m_msgBodyBytes);
        line.Destroy();
    }

    [Fact]
    public void RecorderWritesFramesAfterAReconnectExceptLogins()
    {
        using var server = new RawServer();
        var recorder = new NetDebugComp();
        byte[] frame = [0, 0, 0, 6, 1, 2, 3, 4, 5, 255];
        Come(frame);
        rig.Connect(server.Port);
        rig.Host.RunFrames(1, 0);
        Assert.Equal((false, ""), (recorder.m_isEnable, recorder.m_sbByte));

        recorder.OnNetworkReconnectStart();
        recorder.OnNetworkChange();
        Come([0, 0]);
        recorder.OnNetworkChange();
        var login = Frame.CreateForTcp(9, ProtoIdDefine.LOGIN_LOGIN, [99, 99]);
        Come([.. frame, .. login[..7]]);
        Come([.. login[7..], .. frame[..5]]);
        Assert.Equal("0,0,0,6,1,2,3,4,5,255,0,0,0,6,1,", recorder.m_sbByte);

        recorder.GenProtoByteRecordByteLine();
        recorder.GenProtoByteRecordBinaryLine();
        recorder.GenProtoByteRecordByte(recorder.m_sbByte);
        Assert.Equal(["0,0,0,6,1,2,3,4,5,255,"], File.ReadAllLines(NetDebugComp.GetProtoByteRecordPathLine()));
        Assert.Equal(
            ["0,0,0,110,1,10,11,100,101,11111111,", ""], File.ReadAllLines(NetDebugComp.GetProtoBinaryRecordPathLine()));
        if (!OperatingSystem.IsWindows())
        {
            Assert.Equal(
                UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(NetDebugComp.GetProtoByteRecordPath()));
        }

        // After an invalid length the frames can't be separated, so nothing more is written.
        recorder.OnNetworkChange();
        Come([255, 255, 255, 255, .. login, .. frame]);
        recorder.GenProtoByteRecordByteLine();
        Assert.Single(File.ReadAllLines(NetDebugComp.GetProtoByteRecordPathLine()));
        Assert.DoesNotContain(",99,", recorder.m_sbByte);
        recorder.Destroy();
    }

    [Fact]
    public void NetworkHarnessesSendRequestsAndReadReplies()
    {
        using var servers = new HarnessServers(kcpPort: 0);
        var asked = new ConcurrentQueue<LoginRequestHttpDataFormat>();
        servers.Web.Proxy.Requested += asked.Enqueue;
        MainLoader.Launch = servers.Launch;
        var likes = new SceneObject("likes").AddComponent<KcpTest>();
        (likes.end, likes.LocalPort) = (new IPEndPoint(IPAddress.Loopback, servers.KcpPortInUse), 0);
        var proxy = new SceneObject("proxy").AddComponent<LoginProxyTest>();
        rig.Host.RunFrames(2);

        Press("likes", "测试KCP发点赞");
        rig.Until(() => HasLine("back like data, 666"), clockSpeed: 1);
        likes.Send([1]);
        likes.OnReceiveData([4, 0]);
        Assert.True(HasLine("The reply is too short for a message: 2 bytes"));

        Press("proxy", "LoginProxy");
        rig.Until(() => HasLine("hotupdate send back:{\"code\":0"));
        proxy.StartRoutine(LoginProxyTest.LoginProxy());
        rig.Until(() => HasLine("login proxy, result:{\"code\":0"));
        rig.Until(() => asked.Count == 2);
        Assert.Equal([70011, 40007], asked.Select(static request => request.cmd));
        Assert.DoesNotContain(rig.Host.Lines, line => asked.Any(request => line.Contains(request.sign)));
        Assert.Equal("900150983CD24FB0D6963F7D28E17F72", LoginProxyTest.CalcMD5("abc"));
        MainLoader.Launch = new LaunchSettings();
    }

    private static Socket Bind(string address)
    {
        var server = IPAddress.Parse(address);
        var socket = new Socket(server.AddressFamily, SocketType.Dgram, ProtocolType.Udp) { ReceiveTimeout = 10_000 };
        socket.Bind(new IPEndPoint(server, 0));
        return socket;
    }

    private static void Come(byte[] bytes) => NetworkEvents.BytesReceived.Raise([.. bytes, 77], bytes.Length);

    private void Press(string harness, string text)
    {
        SceneObject.Find($"Controls of {harness}")!.GetComponentsInChildren<Button>()
            .Single(button => button.Owner.GetComponentInChildren<Label>()!.Text == text).Click();
        rig.Host.RunFrames();
    }

    private bool HasLine(string beginning) => rig.Host.Lines.Any(line => line.StartsWith(beginning, StringComparison.Ordinal));
}
