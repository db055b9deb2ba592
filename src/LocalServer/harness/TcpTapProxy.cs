using System.Net;
using System.Net.Sockets;

namespace FleetClient.LocalServer;

/// <summary>TCP proxy between clients and a server on this machine. Shows the bytes that the clients receive.</summary>
public sealed class TcpTapProxy : IDisposable
{
    private readonly Socket listener = LocalPort.Listen(0);
    private readonly int serverPort;

    public TcpTapProxy(int serverPort)
    {
        this.serverPort = serverPort;
        Task.Run(Accept);
    }

    /// <summary>Raised for received bytes, on the thread that forwards them. The handler may keep the array.</summary>
    public event Action<byte[]>? DataReceived;

    public int Port => ((IPEndPoint)listener.LocalEndPoint!).Port;

    public void Dispose() => listener.Dispose();

    private async Task Accept()
    {
        try
        {
            while (true)
            {
                var client = await listener.AcceptAsync();
                _ = Task.Run(() => ConnectToServer(client));
            }
        }
        catch (Exception error) when (error is SocketException or ObjectDisposedException)
        {
            // The tap was closed. Existing connections stay open until one side closes them.
        }
    }

    private async Task ConnectToServer(Socket client)
    {
        using var server = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        using (client)
        {
            try
            {
                (client.NoDelay, server.NoDelay) = (true, true);
                await server.ConnectAsync(IPAddress.Loopback, serverPort);
                await Task.WhenAny(Forward(client, server, null), Forward(server, client, DataReceived));
            }
            catch (SocketException)
            {
                // The server is closed: close the client's connection too.
            }
        }
    }

    private static async Task Forward(Socket from, Socket to, Action<byte[]>? onReceived)
    {
        var buffer = new byte[64 * 1024];
        try
        {
            while (await from.ReceiveAsync(buffer) is > 0 and var byteCount)
            {
                onReceived?.Invoke(buffer[..byteCount]);
                await to.SendAsync(buffer.AsMemory(0, byteCount));
            }
        }
        catch (Exception error) when (error is SocketException or ObjectDisposedException)
        {
            // One side has disconnected: disconnect the other.
        }
    }
}
