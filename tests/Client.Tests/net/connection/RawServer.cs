using System.Net;
using System.Net.Sockets;

namespace FleetClient.Tests.Net;

/// <summary>A server that sends exactly the bytes it is told to.</summary>
internal sealed class RawServer : IDisposable
{
    private readonly TcpListener listener = new(IPAddress.Loopback, 0);
    private Socket? client;
    private Socket? stopper;

    /// <param name="queue">How many connections may wait to be accepted, above one.</param>
    public RawServer(int queue = 100) => listener.Start(queue);

    public int Port => ((IPEndPoint)listener.LocalEndpoint).Port;

    /// <summary>The newest client.</summary>
    public Socket Accept()
    {
        client?.Dispose();
        client = listener.AcceptSocket();
        client.ReceiveTimeout = 20_000;
        client.NoDelay = true;
        return client;
    }

    public void Send(params byte[][] frames) => client!.Send(frames.SelectMany(static frame => frame).ToArray());

    /// <summary>The next frame of the client, length included.</summary>
    public byte[] Read()
    {
        var length = ReadBytes(4);
        return [.. length, .. ReadBytes(length[2] << 8 | length[3])];
    }

    public bool HasNothingToRead => client!.Available == 0;

    /// <summary>Lets further connections wait as a lost network does. Only for a server without a queue.</summary>
    public void StopAnswering()
    {
        stopper = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        stopper.Connect(listener.LocalEndpoint);
    }

    public void Dispose()
    {
        stopper?.Dispose();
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
