using System.Net;
using System.Net.Sockets;
using FleetEngine;

namespace FleetClient;

/// <summary>KCP client over UDP. Sends and receives only during <see cref="Update"/>. Main thread only.</summary>
public sealed class KcpUdpClient : IDisposable
{
    private const int MaxDatagramSize = 65_536;

    private readonly Socket socket;
    private readonly KcpSession session;
    private readonly Action<ReadOnlySpan<byte>> onMessage;
    private readonly byte[] datagram = new byte[MaxDatagramSize];

    /// <summary>Opens a UDP socket for one KCP connection.</summary>
    /// <param name="server">Datagrams from other addresses are dropped.</param>
    /// <param name="conversationId">Connection id, the same at both endpoints.</param>
    /// <param name="onMessage">Called during <see cref="Update"/> for each complete message.</param>
    /// <param name="localPort">Local UDP port; 0 picks a free one.</param>
    /// <exception cref="SocketException">The socket can't be created, or the port is in use.</exception>
    public KcpUdpClient(
        IPEndPoint server, uint conversationId, Action<ReadOnlySpan<byte>> onMessage, int localPort = 0)
    {
        this.onMessage = onMessage;
        session = new KcpSession(conversationId, SendDatagram);
        socket = new Socket(server.AddressFamily, SocketType.Dgram, ProtocolType.Udp);
        try
        {
            socket.Blocking = false;
            socket.Bind(new IPEndPoint(
                server.AddressFamily == AddressFamily.InterNetworkV6 ? IPAddress.IPv6Any : IPAddress.Any, localPort));

            // Makes the system drop datagrams from other addresses.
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

    /// <summary>Receives datagrams, sends pending ones, and calls back for each complete message. Call every frame.</summary>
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

    /// <summary>Sends pending messages once, without waiting for acknowledgements, and closes the socket.</summary>
    public void Dispose()
    {
        session.Flush(Now);
        socket.Dispose();
    }

    /// <summary>Sends a datagram. Ignores errors, because KCP resends lost data.</summary>
    private void SendDatagram(ReadOnlySpan<byte> bytes) => socket.Send(bytes, SocketFlags.None, out _);
}
