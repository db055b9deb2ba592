using System.Net;
using System.Net.Sockets;

namespace FleetClient.Tests.Net;

/// <summary>Server that sends exactly the given bytes.</summary>
internal sealed class RawServer : IDisposable
{
    private readonly TcpListener listener;
    private Socket? client;
    private Socket? queuedClient;

    /// <param name="backlog">Number of connections that may wait to be accepted, in addition to one.</param>
    /// <param name="port">Port to listen on; 0 picks a free one.</param>
    public RawServer(int backlog = 100, int port = 0)
    {
        listener = new TcpListener(IPAddress.Loopback, port);
        listener.Start(backlog);
    }

    public int Port => ((IPEndPoint)listener.LocalEndpoint).Port;

    /// <summary>Accepts the next client and closes the previous one.</summary>
    public Socket Accept()
    {
        client?.Dispose();
        client = listener.AcceptSocket();
        client.ReceiveTimeout = 20_000;
        client.NoDelay = true;
        return client;
    }

    public void Send(params byte[][] frames) => client!.Send(frames.SelectMany(static frame => frame).ToArray());

    /// <summary>Reads the client's next frame, including its length prefix.</summary>
    public byte[] Read()
    {
        var length = ReadBytes(4);
        return [.. length, .. ReadBytes(length[2] << 8 | length[3])];
    }

    public bool HasNothingToRead => client!.Available == 0;

    /// <summary>Makes further connection attempts hang, like a lost network. Only for a server created with queue 0.</summary>
    public void StopAccepting()
    {
        queuedClient = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        queuedClient.Connect(listener.LocalEndpoint);
    }

    public void Dispose()
    {
        queuedClient?.Dispose();
        client?.Dispose();
        listener.Dispose();
    }

    private byte[] ReadBytes(int count)
    {
        var bytes = new byte[count];
        for (var read = 0; read < count;)
        {
            read += client!.Receive(bytes, read, count - read, SocketFlags.None);
        }

        return bytes;
    }
}
