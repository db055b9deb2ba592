using System.Net;
using System.Net.Sockets;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// A KCP conversation with one server over UDP. Nothing happens between the calls of <see cref="Update"/>. Main thread.
/// </summary>
public sealed class KcpUdpClient : IDisposable
{
    private const int LargestDatagram = 65_536;

    private readonly Socket socket;
    private readonly KcpSession session;
    private readonly Action<ReadOnlySpan<byte>> onMessage;
    private readonly byte[] datagram = new byte[LargestDatagram];

    /// <param name="server">Datagrams of anybody else are dropped.</param>
    /// <param name="conversation">The number that both ends use.</param>
    /// <param name="onMessage">Takes each message that is whole, during <see cref="Update"/>.</param>
    /// <param name="localPort">The own port; 0 takes a free one.</param>
    /// <exception cref="SocketException">The system has no socket for it, or the port is taken.</exception>
    public KcpUdpClient(
        IPEndPoint server, uint conversation, Action<ReadOnlySpan<byte>> onMessage, int localPort = 0)
    {
        this.onMessage = onMessage;
        session = new KcpSession(conversation, Transmit);
        socket = new Socket(server.AddressFamily, SocketType.Dgram, ProtocolType.Udp);
        try
        {
            socket.Blocking = false;
            socket.Bind(new IPEndPoint(
                server.AddressFamily == AddressFamily.InterNetworkV6 ? IPAddress.IPv6Any : IPAddress.Any, localPort));

            // From here on the system drops datagrams of anybody else.
            socket.Connect(server);
        }
        catch
        {
            socket.Dispose();
            throw;
        }
    }

    private static uint Now => (uint)(long)(Clock.RealNow * 1000);

    public void Send(ReadOnlySpan<byte> message) => session.Send(message);

    /// <summary>Takes in all that has come, sends what is due and hands on all messages that are whole.</summary>
    public void Update()
    {
        var now = Now;
        while (socket.Receive(datagram, SocketFlags.None, out var error) is var length && error == SocketError.Success)
        {
            session.Receive(datagram.AsSpan(0, length), now);
        }

        session.Update(now);
        while (session.TryTake(out var message))
        {
            onMessage(message);
        }
    }

    /// <summary>Sends the last messages once, without waiting for an answer.</summary>
    public void Dispose()
    {
        session.Flush(Now);
        socket.Dispose();
    }

    /// <summary>A datagram that the system does not take is one more that got lost.</summary>
    private void Transmit(ReadOnlySpan<byte> bytes) => socket.Send(bytes, SocketFlags.None, out _);
}
