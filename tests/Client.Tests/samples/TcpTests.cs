/*
 * Runs TCP services in one process and checks framing, size limits, channel ids and the errors
 * that end a channel. StartServer and Add connect the callbacks of each service to shared lists,
 * which the tests compare with what they sent. Nothing is received unless Frame runs, so tests
 * wait through WaitUntil, which repeats Frame until a condition holds. Some tests use a plain
 * socket in place of a client service, to send bytes that a service wouldn't produce or to leave
 * data unread.
 */
using System.Net;
using System.Net.Sockets;
using FleetClient.Tests.Framework;
using Orv;

namespace FleetClient.Tests.Samples;

/// <summary>TCP channels over local sockets.</summary>
public sealed class TcpTests : System.IDisposable
{
    private readonly TestFramework framework = new(typeof(TcpTests));
    private readonly List<AService> services = [];
    private readonly List<(long Id, byte[] Packet)> packets = [];
    /// <summary>
    /// Clients and servers report here alike, so an exact comparison also proves that the other
    /// side reported nothing.
    /// </summary>
    private readonly List<(long Id, int Error)> errors = [];
    private readonly List<long> acceptedIds = [];

    public void Dispose()
    {
        services.ForEach(static service => service.Dispose());
        framework.Dispose();
    }

    [Theory]
    [InlineData(ServiceType.Outer)]
    [InlineData(ServiceType.Inner)]
    public void TcpMessagesArriveCompleteAndInOrder(ServiceType type)
    {
        var server = StartServer(type);
        var client = Add(new TService(ThreadSynchronizationContext.Instance, type));
        var id = client.CreateConnectChannelId(5);
        // The upper 32 bits count down from near int.MaxValue and the lower 32 hold the argument,
        // 5. Accepted channels start at 2 in the upper half, so the two kinds stay far apart.
        Assert.Equal((2147483646L << 32) + 5, id);
        client.GetOrCreate(id, server.LocalAddress!);
        // Each body is filled with the low byte of its size, for example 40,000 bytes of 64, so
        // mixed or shifted messages would show.
        var bodies = new[] { 0, 3, 40_000, 1 }.Select(static size => Enumerable.Repeat((byte)size, size).ToArray()).ToArray();
        foreach (var body in bodies)
        {
            client.SendStream(id, 77, Message(10018, body));
        }

        WaitUntil(() => packets.Count == bodies.Length);
        // An inner packet starts with the actor id, 77 as eight little-endian bytes, and an outer
        // one omits it. Opcode 10018 is 0x2722, hence 0x22, 0x27.
        byte[] actorId = type == ServiceType.Inner ? [77, 0, 0, 0, 0, 0, 0, 0] : [];
        Assert.Equal(
            bodies.Select(body => (byte[])[.. actorId, 0x22, 0x27, .. body]), packets.Select(static packet => packet.Packet));
        Assert.Equal([2L << 32], acceptedIds);

        client.RemoveChannel(id);
        WaitUntil(() => errors.Count > 0);
        Assert.Equal([(2L << 32, ErrorCore.ERR_PeerDisconnect)], errors);
        // The channel is gone, so the error has to come from the call itself, without a frame in
        // between.
        client.SendStream(id, 0, Message(10018, []));
        Assert.Equal((id, ErrorCore.ERR_SendMessageNotFoundTChannel), errors[^1]);
    }

    /// <summary>
    /// The limits count the header too: 65,533 + 2 bytes of opcode = 65,535, and 1,048,550 + 2 + 8
    /// bytes of actor id = 1,048,560.
    /// </summary>
    [Theory]
    [InlineData(ServiceType.Outer, 65_533)]
    [InlineData(ServiceType.Inner, 1_048_550)]
    public void TooLongMessageIsNotSentAndTheNextOneArrives(ServiceType type, int maxLength)
    {
        var server = StartServer(type);
        var client = Add(new TService(ThreadSynchronizationContext.Instance, type));
        var id = client.CreateConnectChannelId(0);
        client.GetOrCreate(id, server.LocalAddress!);
        client.SendStream(id, 0, Message(10018, new byte[maxLength + 1]));
        framework.ExpectError("send packet too large");
        client.SendStream(id, 0, Message(10018, new byte[maxLength]));

        WaitUntil(() => packets.Count > 0);
        // Single proves that the longer message, sent first, didn't arrive, and the rejected send
        // must leave the channel usable.
        Assert.EndsWith(new string('0', 20), Convert.ToHexString(packets.Single().Packet));
        Assert.Empty(errors);
    }

    [Fact]
    public void InvalidPacketDisconnectsOnlyItsSender()
    {
        var server = StartServer(ServiceType.Outer);
        using var otherClient = ConnectSocket(server);
        // The first two bytes are the little-endian length 1, too short for an opcode of two
        // bytes.
        otherClient.Send([1, 0, 9]);
        WaitUntil(() => errors.Count > 0);
        Assert.Equal([(2L << 32, ErrorCore.ERR_SocketError)], errors);
        framework.ExpectError("可能是外网探测端口: 1");

        using var nextClient = ConnectSocket(server);
        nextClient.Send([2, 0, 0x24, 0x27]);
        WaitUntil(() => packets.Count > 0);
        // The second accepted socket gets the next number, 3, in the upper half of its id.
        Assert.Equal(3L << 32, packets.Single().Id);
    }

    [Fact]
    public void PeerThatNeverReadsIsDisconnected()
    {
        var server = StartServer(ServiceType.Outer);
        using var silentClient = ConnectSocket(server);
        WaitUntil(() => acceptedIds.Count > 0);
        // Unread data piles up until the server gives up on the channel. The bound makes the test
        // fail instead of running on if that error doesn't come.
        for (var sent = 0; errors.Count == 0; sent++)
        {
            Assert.True(sent < 100_000);
            server.SendStream(acceptedIds[0], 0, Message(10018, new byte[60_000]));
            Frame();
        }

        Assert.Equal([(acceptedIds[0], ErrorCore.ERR_SocketCantSend)], errors);
    }

    [Fact]
    public void FailingReadCallbackClosesOnlyItsChannel()
    {
        var server = StartServer(ServiceType.Outer);
        // Keeps the recording callback, which is put back below to show that the second channel
        // survived the exception in the first.
        var callback = server.ReadCallback;
        server.ReadCallback = static (_, _) => throw new InvalidOperationException("no good");
        using var firstClient = ConnectSocket(server);
        using var secondClient = ConnectSocket(server);
        firstClient.Send([2, 0, 0x24, 0x27]);
        WaitUntil(() => errors.Count > 0);
        framework.ExpectError("no good");
        Assert.Equal(ErrorCore.ERR_PacketParserError, errors.Single().Error);

        server.ReadCallback = callback;
        secondClient.Send([2, 0, 0x24, 0x27]);
        WaitUntil(() => packets.Count > 0);
    }

    [Fact]
    public void IpEndPointIsSplitAtItsLastColon()
    {
        // The address itself contains colons, so splitting at the first one would lose "::1".
        Assert.Equal(new IPEndPoint(IPAddress.IPv6Loopback, 10002), NetworkHelper.ToIPEndPoint("::1:10002"));
        Assert.Equal(new IPEndPoint(IPAddress.Loopback, 80), NetworkHelper.ToIPEndPoint("127.0.0.1:80"));
        // IPv4 wins even when it is listed second; between two IPv6 addresses the second is
        // expected.
        Assert.Equal(IPAddress.Loopback, NetworkHelper.ChooseAddress([IPAddress.IPv6Loopback, IPAddress.Loopback]));
        Assert.Equal(IPAddress.IPv6Any, NetworkHelper.ChooseAddress([IPAddress.IPv6Loopback, IPAddress.IPv6Any]));
    }

    /// <summary>
    /// Builds the layout that SendStream takes: eight bytes ahead of the opcode, then the opcode
    /// and the body. The position must return to 0, because writing leaves it at the end.
    /// </summary>
    private static MemoryStream Message(ushort opcode, byte[] body)
    {
        var stream = new MemoryStream();
        stream.Write(new byte[8]);
        stream.Write(BitConverter.GetBytes(opcode));
        stream.Write(body);
        stream.Position = 0;
        return stream;
    }

    private static Socket ConnectSocket(TService server)
    {
        var socket = new Socket(SocketType.Stream, ProtocolType.Tcp);
        // The operating system completes the connection for a listening socket, so this returns
        // before the server has run a frame.
        socket.Connect(server.LocalAddress!);
        return socket;
    }

    private TService StartServer(ServiceType type)
    {
        // Port 0 lets the system pick a free port, so clients must read LocalAddress afterwards.
        var server = Add(new TService(
            ThreadSynchronizationContext.Instance, new IPEndPoint(IPAddress.Loopback, 0), type));
        server.AcceptCallback = (id, _) => acceptedIds.Add(id);
        server.ReadCallback = (id, packet) => packets.Add((id, packet.ToArray()));
        return server;
    }

    /// <summary>
    /// Registers a service for errors, frames and disposal. One created without it would neither be
    /// updated nor closed.
    /// </summary>
    private TService Add(TService service)
    {
        service.ErrorCallback = (id, error) => errors.Add((id, error));
        services.Add(service);
        return service;
    }

    private void Frame()
    {
        ThreadSynchronizationContext.Instance.FixedUpdate();
        services.ForEach(static service => service.Update());
    }

    /// <summary>
    /// SpinUntil evaluates its condition on the calling thread, so frames run on the test's own
    /// thread. After 30 seconds the assertion fails.
    /// </summary>
    private void WaitUntil(Func<bool> condition) => Assert.True(SpinWait.SpinUntil(
        () =>
        {
            Frame();
            return condition();
        },
        TimeSpan.FromSeconds(30)));
}
