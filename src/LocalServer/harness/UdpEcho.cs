/*
 * Answers UDP datagrams on a free loopback port: the constructor binds the socket and starts one
 * background loop, which serves them one at a time until Dispose closes the socket.
 */
using System.Net;
using System.Net.Sockets;

namespace FleetClient.LocalServer;

/// <summary>UDP server that returns each message to its sender. Replies have no length field, unlike requests.</summary>
public sealed class UdpEcho : IDisposable
{
    private const int LengthField = 4;
    private const int RequestFront = 9;

    private readonly Socket socket = new(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp);

    public UdpEcho()
    {
        socket.Bind(new IPEndPoint(IPAddress.Loopback, 0));
        Task.Run(Serve);
    }

    public int Port => ((IPEndPoint)socket.LocalEndPoint!).Port;

    public void Dispose() => socket.Dispose();

    private async Task Serve()
    {
        var buffer = new byte[65_536];
        var anybody = new IPEndPoint(IPAddress.Any, 0);
        while (true)
        {
            try
            {
                var datagram = await socket.ReceiveFromAsync(buffer, anybody);
                // Shorter datagrams get no reply, which also keeps the slice below in range. A
                // request of 9 bytes comes back as its last 5.
                if (datagram.ReceivedBytes >= RequestFront)
                {
                    await socket.SendToAsync(
                        buffer.AsMemory(LengthField..datagram.ReceivedBytes), datagram.RemoteEndPoint);
                }
            }
            catch (SocketException error) when (error.SocketErrorCode == SocketError.ConnectionReset)
            {
                // A client that we replied to has closed its port.
            }
            catch (Exception error) when (error is SocketException or ObjectDisposedException)
            {
                // Closing the socket makes the pending receive fail, and that ends the loop. A
                // connection reset is caught above, so serving goes on.
                return;
            }
        }
    }
}
