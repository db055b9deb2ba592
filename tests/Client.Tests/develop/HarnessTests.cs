/*
 * Runs the developer network tools against local sockets and servers. The UDP test exchanges raw
 * datagrams with UdpClientSocket, the recorder test raises received bytes through NetworkEvents
 * and reads the files that NetDebugComp writes, and the harness test presses on-screen buttons and
 * waits for log lines. NetworkRig supplies the host, its log and the waiting loop; RaiseReceived,
 * Press and HasLogLine wrap the repeated steps.
 */
using System.Collections.Concurrent;
using System.Net;
using System.Net.NetworkInformation;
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
        // Where IPv6 is disabled, as in many containers, Socket.OSSupportsIPv6 is still true.
        if (!IPGlobalProperties.GetIPGlobalProperties().GetUnicastAddresses().Any(local => $"{local.Address}" == address))
        {
            return;
        }

        using var server = CreateUdpSocket(address);
        using var otherSocket = CreateUdpSocket(address);
        var delivery = new DeliverComp();
        var received = new List<NetMsg>();
        delivery.StartDelivery();
        delivery.m_deliverManager.AddListener(301, received.Add);
        var udpClient = new UdpClientSocket(delivery);
        // No address is set yet, so this call only has to return without an exception.
        udpClient.SendMessage(300, new ByteBuffer());
        udpClient.SetSocket(address, ((IPEndPoint)server.LocalEndPoint!).Port);
        // A host name that can't be resolved must leave the earlier address in use: the next
        // message still reaches the server.
        udpClient.SetSocket("no such host.invalid", 1);

        var body = new ByteBuffer();
        body.WriteBytes([7, 8, 9]);
        udpClient.SendMessage(300, body);
        EndPoint clientEndPoint = new IPEndPoint(IPAddress.Parse(address), 0);
        var datagram = new byte[100];
        // ReceiveFrom also stores the sender in clientEndPoint, which the replies below need.
        var length = server.ReceiveFrom(datagram, ref clientEndPoint);
        // The first four bytes are the length of what follows, 8. The id 300 is sent high byte
        // first as 1, 44 (256 + 44), and the body comes last.
        Assert.Equal([0, 0, 0, 8, 0, 0, 0, 1, 44, 7, 8, 9], datagram[..length]);

        // Only the third datagram may arrive: the first comes from a foreign socket and the second
        // is too short for a header. Unlike sent messages, these have no length in front; 1, 45 is
        // 301.
        otherSocket.SendTo([0, 0, 0, 1, 45, 6], clientEndPoint);
        server.SendTo([0, 0, 0], clientEndPoint);
        server.SendTo([0, 0, 0, 1, 45, 1, 2, 3, 4], clientEndPoint);
        rig.WaitUntil(() =>
        {
            // Nothing else drives the delivery here, so every check of the condition has to update
            // it.
            delivery.Update();
            return received.Count > 0;
        });
        Assert.Equal((0, 301, -1f), (received[0].m_msgId, received[0].m_protoId, received[0].m_timeOut));
        Assert.Equal([1, 2, 3, 4], Assert.Single(received).m_msgBodyBytes);
        udpClient.Destroy();
    }

    [Fact]
    public void RecorderWritesFramesAfterAReconnectExceptLogins()
    {
        using var server = new RawServer();
        var recorder = new NetDebugComp();
        // The leading length, 6, counts the bytes after it.
        byte[] frame = [0, 0, 0, 6, 1, 2, 3, 4, 5, 255];
        RaiseReceived(frame);
        rig.Connect(server.Port);
        rig.Host.RunFrames(1, 0);
        // Neither bytes received before a connection nor the first connection itself start the
        // recording.
        Assert.Equal((false, ""), (recorder.m_isEnable, recorder.m_sbByte));

        recorder.OnNetworkReconnectStart();
        recorder.OnNetworkChange();
        // These two bytes are half a length. The network change that follows must discard them, or
        // the next frame would be read from the wrong position.
        RaiseReceived([0, 0]);
        recorder.OnNetworkChange();
        var login = Frame.CreateForTcp(9, ProtoIdDefine.LOGIN_LOGIN, [99, 99]);
        // The login is cut after 7 bytes, so the recorder has to remember across two calls that it
        // is skipping a frame.
        RaiseReceived([.. frame, .. login[..7]]);
        RaiseReceived([.. login[7..], .. frame[..5]]);
        // The login is missing, while the five bytes of the unfinished last frame are already
        // recorded.
        Assert.Equal("0,0,0,6,1,2,3,4,5,255,0,0,0,6,1,", recorder.m_sbByte);

        recorder.GenProtoByteRecordByteLine();
        recorder.GenProtoByteRecordBinaryLine();
        recorder.GenProtoByteRecordByte(recorder.m_sbByte);
        // The line file holds complete frames only, so the unfinished 0,0,0,6,1 is left out.
        Assert.Equal(["0,0,0,6,1,2,3,4,5,255,"], File.ReadAllLines(NetDebugComp.GetProtoByteRecordPathLine()));
        // Bytes are written in binary without leading zeros: 6 becomes 110 and 255 becomes
        // 11111111.
        Assert.Equal(
            ["0,0,0,110,1,10,11,100,101,11111111,", ""], File.ReadAllLines(NetDebugComp.GetProtoBinaryRecordPathLine()));
        if (!OperatingSystem.IsWindows())
        {
            Assert.Equal(
                UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(NetDebugComp.GetProtoByteRecordPath()));
        }

        // After an invalid length the frames can't be separated, so nothing more is written.
        recorder.OnNetworkChange();
        // The four 255 bytes stand where a length is expected. If recording went on, the 99s of
        // the login could slip into the record.
        RaiseReceived([255, 255, 255, 255, .. login, .. frame]);
        recorder.GenProtoByteRecordByteLine();
        Assert.Single(File.ReadAllLines(NetDebugComp.GetProtoByteRecordPathLine()));
        Assert.DoesNotContain(",99,", recorder.m_sbByte);
        recorder.Destroy();
    }

    [Fact]
    public void NetworkHarnessesSendRequestsAndReadReplies()
    {
        // Port 0 lets the system choose a free port, which is read back from KcpPortInUse below.
        using var servers = new HarnessServers(kcpPort: 0);
        var requests = new ConcurrentQueue<LoginRequestHttpDataFormat>();
        servers.Web.Proxy.Requested += requests.Enqueue;
        MainLoader.Launch = servers.Launch;
        var kcpTest = new SceneObject("likes").AddComponent<KcpTest>();
        (kcpTest.end, kcpTest.LocalPort) = (new IPEndPoint(IPAddress.Loopback, servers.KcpPortInUse), 0);
        var proxyTest = new SceneObject("proxy").AddComponent<LoginProxyTest>();
        rig.Host.RunFrames(2);

        Press("likes", "测试KCP发点赞");
        rig.WaitUntil(() => HasLogLine("back like data, 666"), clockSpeed: 1);
        kcpTest.Send([1]);
        // Passing the bytes straight to the handler tests a reply too short to hold a message,
        // without involving the server.
        kcpTest.OnReceiveData([4, 0]);
        Assert.True(HasLogLine("The reply is too short for a message: 2 bytes"));

        Press("proxy", "LoginProxy");
        rig.WaitUntil(() => HasLogLine("hotupdate send back:{\"code\":0"));
        proxyTest.StartRoutine(LoginProxyTest.LoginProxy());
        rig.WaitUntil(() => HasLogLine("login proxy, result:{\"code\":0"));
        rig.WaitUntil(() => requests.Count == 2);
        // The button's request is logged as answered before the routine starts, so the order of
        // the two commands is fixed.
        Assert.Equal([70011, 40007], requests.Select(static request => request.cmd));
        // Request signatures must not show up in the log.
        Assert.DoesNotContain(rig.Host.Lines, line => requests.Any(request => line.Contains(request.sign)));
        Assert.Equal("900150983CD24FB0D6963F7D28E17F72", LoginProxyTest.CalcMD5("abc"));
        // Launch is static, so the address of the local servers would otherwise remain for later
        // tests.
        MainLoader.Launch = new LaunchSettings();
    }

    private static Socket CreateUdpSocket(string address)
    {
        var ipAddress = IPAddress.Parse(address);
        // With the timeout a lost datagram ends in an exception after ten seconds instead of
        // blocking the test run.
        var socket = new Socket(ipAddress.AddressFamily, SocketType.Dgram, ProtocolType.Udp) { ReceiveTimeout = 10_000 };
        socket.Bind(new IPEndPoint(ipAddress, 0));
        return socket;
    }

    /// <summary>
    /// The buffer is one byte longer than the reported length. A receiver that ignores the length
    /// would record the extra 77.
    /// </summary>
    private static void RaiseReceived(byte[] bytes) => NetworkEvents.BytesReceived.Raise([.. bytes, 77], bytes.Length);

    private void Press(string harnessName, string buttonText)
    {
        // Single throws unless exactly one button has this text. The frames afterwards let the
        // click take effect.
        SceneObject.Find($"Controls of {harnessName}")!.GetComponentsInChildren<Button>()
            .Single(button => button.Owner.GetComponentInChildren<Label>()!.Text == buttonText).Click();
        rig.Host.RunFrames();
    }

    private bool HasLogLine(string prefix) => rig.Host.Lines.Any(line => line.StartsWith(prefix, StringComparison.Ordinal));
}
