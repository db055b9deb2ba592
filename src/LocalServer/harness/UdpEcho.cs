using System.Net;
using System.Net.Sockets;

namespace FleetClient.LocalServer;

/// <summary>
/// Gives each message that comes in a datagram back to its sender, in the frame of replies: without the length, which is
/// only in that of requests.
/// </summary>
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
                if (datagram.ReceivedBytes >= RequestFront)
                {
                    await socket.SendToAsync(
                        buffer.AsMemory(LengthField..datagram.ReceivedBytes), datagram.RemoteEndPoint);
                }
            }
            catch (SocketException error) when (error.SocketErrorCode == SocketError.ConnectionReset)
            {
                // Somebody we sent to has gone.
            }
            catch (Exception error) when (error is SocketException or ObjectDisposedException)
            {
                return;
            }
        }
    }
}
