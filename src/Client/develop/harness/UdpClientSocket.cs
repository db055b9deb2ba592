using System.Buffers.Binary;
using System.Net;
using System.Net.Sockets;

namespace FleetClient;

/// <summary>
/// Sends and receives game messages as UDP datagrams, one message each. Received messages are delivered on the main thread,
/// as with other connections.
/// </summary>
/// <param name="deliverComp">Receives the messages, on a thread pool thread.</param>
public sealed class UdpClientSocket(DeliverComp deliverComp)
{
    private const int ReceiveBufferSize = 8192;

    /// <summary>Size of a request's header: length, flag and protocol id.</summary>
    private const int RequestFront = 9;

    /// <summary>Size of a reply's header: flag and protocol id.</summary>
    private const int ReplyFront = 5;

    private volatile Socket? socket;

    /// <summary>Last requested server, even if its name couldn't be resolved.</summary>
    public string m_lastAddress { get; private set; } = "";

    public int m_lastPort { get; private set; }

    /// <summary>Connects to another server. If its name can't be resolved, the current connection is kept.</summary>
    public void SetSocket(string address, int port)
    {
        (m_lastAddress, m_lastPort) = (address, port);
        if (Resolve(address) is not [var server, ..])
        {
            return;
        }

        ClearSocket();
        var opened = new Socket(server.AddressFamily, SocketType.Dgram, ProtocolType.Udp);
        try
        {
            opened.ReceiveBufferSize = ReceiveBufferSize;

            // A connected socket only receives datagrams from this server.
            opened.Connect(server, port);
        }
        catch
        {
            opened.Dispose();
            throw;
        }

        socket = opened;
        Task.Run(() => Receive(opened));
    }

    /// <summary>Sends the content of a buffer and closes the buffer.</summary>
    public void SendMessage(int protoId, ByteBuffer byteBuffer)
    {
        if (socket is not { } line)
        {
            return;
        }

        var body = byteBuffer.ToBytes();
        byteBuffer.Close();
        var datagram = new byte[RequestFront + body.Length];
        BinaryPrimitives.WriteInt32BigEndian(datagram, datagram.Length - sizeof(int));
        BinaryPrimitives.WriteInt32BigEndian(datagram.AsSpan(RequestFront - sizeof(int)), protoId);
        body.CopyTo(datagram, RequestFront);

        // Ignore errors: UDP datagrams may get lost anyway.
        line.Send(datagram, SocketFlags.None, out _);
    }

    public void ClearSocket()
    {
        var closed = socket;
        socket = null;
        closed?.Dispose();
    }

    public void Destroy() => ClearSocket();

    private static IPAddress[] Resolve(string address)
    {
        try
        {
            return Dns.GetHostAddresses(address);
        }
        catch (Exception error) when (error is SocketException or ArgumentException)
        {
            return [];
        }
    }

    private async Task Receive(Socket line)
    {
        var datagram = new byte[ReceiveBufferSize];
        while (socket == line)
        {
            try
            {
                var length = await line.ReceiveAsync(datagram);
                if (socket == line && length >= ReplyFront)
                {
                    var protoId = BinaryPrimitives.ReadInt32BigEndian(datagram.AsSpan(ReplyFront - sizeof(int)));
                    deliverComp.AddNetMsg(new NetMsg(0, protoId, datagram[ReplyFront..length]));
                }
            }
            catch (Exception error) when (error is SocketException or ObjectDisposedException)
            {
                // The socket was closed, or the server's port is closed.
            }
        }
    }
}
