/*
 * Connects a WebSocket server and client through the loopback address and checks queuing, limits,
 * handshake and closing. Both services write to the same lists, where the channel id tells them
 * apart: accepted channels start at 200,000,001. Tests use either the client service or a bare
 * ClientWebSocket, which can send malformed messages and inspect the close status. Network work
 * advances while WaitUntil steps the framework, and Run does the same for a task.
 */
using System.Net;
using System.Net.WebSockets;
using FleetClient.LocalServer;
using FleetClient.Tests.Framework;
using Orv;

namespace FleetClient.Tests.Samples;

/// <summary>WebSocket channels on the local machine.</summary>
public sealed class WebTests : System.IDisposable
{
    private readonly TestFramework framework = new(typeof(WebTests));
    /// <summary>
    /// The listener needs its port in the URL prefix, so a free one is found before the server is
    /// created.
    /// </summary>
    private readonly int port = LocalPort.FindFreePort();
    private readonly WService server;
    private readonly WService client = new(ThreadSynchronizationContext.Instance);
    private readonly List<(long Id, string Packet)> packets = [];
    private readonly List<(long Id, int Error)> errors = [];

    public WebTests()
    {
        server = new WService(ThreadSynchronizationContext.Instance, [$"http://127.0.0.1:{port}/"]);
        foreach (var service in new[] { server, client })
        {
            service.ReadCallback = (id, packet) => packets.Add((id, Convert.ToHexString(packet.ToArray())));
            service.ErrorCallback = (id, error) => errors.Add((id, error));
        }
    }

    public void Dispose()
    {
        server.Dispose();
        client.Dispose();
        framework.Dispose();
    }

    [Fact]
    public void PacketsWaitForTheWebSocketAndArriveInOrder()
    {
        var channelId = OpenChannel();
        // No frame has run since the channel was opened, so these messages have to be queued until
        // the handshake ends.
        Send(channelId, 7);
        Send(channelId, 8);
        Send(channelId, new byte[65_533]);
        WaitUntil(() => packets.Count == 3);
        Assert.Equal([(200_000_001, "2227D00507"), (200_000_001, "2227D00508")], packets[..2]);
        // Body and opcode make 65,533 + 2 = 65,535 bytes, the largest size accepted, and each byte
        // gives two hexadecimal digits.
        Assert.Equal(65_535 * 2, packets[2].Packet.Length);

        client.RemoveChannel(channelId);
        WaitUntil(() => errors.Count > 0);
        Assert.Equal([(200_000_001, ErrorCore.ERR_WebsocketPeerReset)], errors);
    }

    [Fact]
    public void TooBigMessageClosesTheWebSocket()
    {
        using var peer = new ClientWebSocket();
        Run(peer.ConnectAsync(new Uri($"ws://127.0.0.1:{port}/"), default));
        // One byte above the limit of 65,535.
        Run(peer.SendAsync(new byte[65_536], WebSocketMessageType.Binary, endOfMessage: true, default));
        WaitUntil(() => errors.Count > 0);
        Assert.Equal([(200_000_001, ErrorCore.ERR_WebsocketMessageTooBig)], errors);

        // The client learns the close status while receiving, so without this read CloseStatus
        // would still be null.
        Run(peer.ReceiveAsync(new byte[1], default));
        Assert.Equal(
            (WebSocketCloseStatus.MessageTooBig, "message too big: 65535"),
            (peer.CloseStatus, peer.CloseStatusDescription));
    }

    [Fact]
    public void WebSocketAcceptsTheOfferedProtocolAndRejectsPlainHttp()
    {
        using var peer = new ClientWebSocket();
        peer.Options.AddSubProtocol("fleet");
        peer.Options.AddSubProtocol("other");
        Run(peer.ConnectAsync(new Uri($"ws://127.0.0.1:{port}/"), default));
        // Of the two protocols offered, the server takes the first.
        Assert.Equal("fleet", peer.SubProtocol);

        using var browser = new HttpClient();
        HttpStatusCode? status = null;
        Run(SendRequest());
        Assert.Equal(HttpStatusCode.UpgradeRequired, status);

        // Stores the status in a captured variable, because Run takes a task without a result. If
        // the request fails, status stays null and the assertion fails.
        async Task SendRequest() => status = (await browser.GetAsync(new Uri($"http://127.0.0.1:{port}/"))).StatusCode;
    }

    [Fact]
    public void MessageWithoutOpcodeClosesTheWebSocket()
    {
        using var peer = new ClientWebSocket();
        Run(peer.ConnectAsync(new Uri($"ws://127.0.0.1:{port}/"), default));
        // An opcode without a body is valid and counts as the one packet; the single byte after it
        // is the error.
        Run(peer.SendAsync(new byte[] { 0x22, 0x27 }, WebSocketMessageType.Binary, endOfMessage: true, default));
        Run(peer.SendAsync(new byte[] { 0x22 }, WebSocketMessageType.Binary, endOfMessage: true, default));
        WaitUntil(() => errors.Count > 0);
        Assert.Equal((1, ErrorCore.ERR_PacketParserError), (packets.Count, errors.Single().Error));
        framework.ExpectError("a packet of 1 bytes has no opcode");
    }

    [Fact]
    public void WebSocketPeerThatNeverReadsIsDisconnected()
    {
        using var peer = new ClientWebSocket();
        Run(peer.ConnectAsync(new Uri($"ws://127.0.0.1:{port}/"), default));
        Run(peer.SendAsync(new byte[] { 0x22, 0x27 }, WebSocketMessageType.Binary, endOfMessage: true, default));
        WaitUntil(() => packets.Count > 0);
        // No frame runs here and nothing is awaited afterwards, so the error has to arise during
        // the sends. The bound of 200 messages limits the queue to about 12 MB.
        for (var i = 0; i < 200 && errors.Count == 0; i++)
        {
            server.SendStream(packets[0].Id, 0, Message(new byte[60_000]));
        }

        Assert.Equal([(200_000_001, ErrorCore.ERR_SocketCantSend)], errors);

        // The server must still serve a new channel after it dropped the silent one.
        var channelId = OpenChannel();
        Send(channelId, 7);
        WaitUntil(() => packets.Count == 2);
        // The test's own Dispose calls this a second time, so WService has to tolerate repeated
        // disposal.
        server.Dispose();
        WaitUntil(() => errors.Count == 2);
        Assert.Equal((channelId, ErrorCore.ERR_WebsocketPeerReset), errors[1]);
    }

    /// <summary>
    /// The eight zero bytes come before the opcode and don't appear in the received packet, which
    /// starts with 2227.
    /// </summary>
    private static MemoryStream Message(byte[] body)
    {
        var stream = new MemoryStream();
        stream.Write([0, 0, 0, 0, 0, 0, 0, 0, 0x22, 0x27, .. body]);
        stream.Position = 0;
        return stream;
    }

    private long OpenChannel()
    {
        var channelId = client.CreateConnectChannelId(0);
        client.Get(channelId, $"ws://127.0.0.1:{port}/");
        return channelId;
    }

    private void Send(long channelId, byte rpcId) => Send(channelId, [0xD0, 5, rpcId]);

    private void Send(long channelId, byte[] body) => client.SendStream(channelId, 0, Message(body));

    /// <summary>
    /// Steps frames instead of blocking, since the server needs them to answer. A failed task
    /// counts as completed too and its exception isn't thrown here, so the assertions that follow
    /// must reveal it.
    /// </summary>
    private void Run(Task task) => WaitUntil(() => task.IsCompleted);

    private void WaitUntil(Func<bool> condition) => Assert.True(SpinWait.SpinUntil(
        () =>
        {
            framework.Step();
            return condition();
        },
        TimeSpan.FromSeconds(30)));
}
