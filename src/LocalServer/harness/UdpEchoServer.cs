/*
 * Echoes UDP datagrams on the loopback address without their first four bytes, in a single
 * background loop that runs from construction until the socket is disposed or fails.
 */
using System.Net;
using System.Net.Sockets;

namespace FleetClient.LocalServer;

/// <summary>UDP server that returns each message to its sender. Replies have no length field, unlike requests.</summary>
public sealed class UdpEchoServer : IDisposable
{
    private const int LengthFieldSize = 4;
    private const int RequestHeaderSize = 9;

    private readonly Socket socket = new(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp);

    public UdpEchoServer()
    {
        // Port 0 lets the system choose a free port. Bind before the loop starts, since receiving
        // needs a bound socket.
        socket.Bind(new IPEndPoint(IPAddress.Loopback, 0));
        Task.Run(EchoRequests);
    }

    public int Port => ((IPEndPoint)socket.LocalEndPoint!).Port;

    public void Dispose() => socket.Dispose();

    private async Task EchoRequests()
    {
        // One buffer is enough, because each reply is awaited before the next receive overwrites
        // it.
        var buffer = new byte[65_536];
        var anyAddress = new IPEndPoint(IPAddress.Any, 0);
        while (true)
        {
            try
            {
                var datagram = await socket.ReceiveFromAsync(buffer, anyAddress);
                // Drops datagrams below 9 bytes; one of 12 bytes is answered with bytes 4 to 11.
                if (datagram.ReceivedBytes >= RequestHeaderSize)
                {
                    await socket.SendToAsync(
                        buffer.AsMemory(LengthFieldSize..datagram.ReceivedBytes), datagram.RemoteEndPoint);
                }
            }
            catch (SocketException error) when (error.SocketErrorCode == SocketError.ConnectionReset)
            {
                // A client that we replied to has closed its port.
            }
            catch (Exception error) when (error is SocketException or ObjectDisposedException)
            {
                return;
            }
        }
    }
}
