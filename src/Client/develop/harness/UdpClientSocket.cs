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
    private const int RequestHeaderLength = 9;

    /// <summary>Size of a reply's header: flag and protocol id.</summary>
    private const int ReplyHeaderLength = 5;

    private volatile Socket? socket;

    /// <summary>Last requested server, even if its name couldn't be resolved.</summary>
    public string m_lastAddress { get; private set; } = "";

    public int m_lastPort { get; private set; }

    /// <summary>Connects to another server. If its name can't be resolved, the current connection is kept.</summary>
    public void SetSocket(string address, int port)
    {
        (m_lastAddress, m_lastPort) = (address, port);
        if (Resolve(address) is not [var serverAddress, ..])
        {
            return;
        }

        ClearSocket();
        var newSocket = new Socket(serverAddress.AddressFamily, SocketType.Dgram, ProtocolType.Udp);
        try
        {
            newSocket.ReceiveBufferSize = ReceiveBufferSize;

            // A connected socket only receives datagrams from this server.
            newSocket.Connect(serverAddress, port);
        }
        catch
        {
            newSocket.Dispose();
            throw;
        }

        socket = newSocket;
        Task.Run(() => ReceiveMessages(newSocket));
    }

    /// <summary>Sends the content of a buffer and closes the buffer.</summary>
    public void SendMessage(int protoId, ByteBuffer byteBuffer)
    {
        if (socket is not { } currentSocket)
        {
            return;
        }

        var body = byteBuffer.ToBytes();
        byteBuffer.Close();
        var datagram = new byte[RequestHeaderLength + body.Length];
        BinaryPrimitives.WriteInt32BigEndian(datagram, datagram.Length - sizeof(int));
        BinaryPrimitives.WriteInt32BigEndian(datagram.AsSpan(RequestHeaderLength - sizeof(int)), protoId);
        body.CopyTo(datagram, RequestHeaderLength);

        // Ignore errors: UDP datagrams may get lost anyway.
        currentSocket.Send(datagram, SocketFlags.None, out _);
    }

    public void ClearSocket()
    {
        var oldSocket = socket;
        socket = null;
        oldSocket?.Dispose();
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

    private async Task ReceiveMessages(Socket openedSocket)
    {
        var datagram = new byte[ReceiveBufferSize];
        while (socket == openedSocket)
        {
            try
            {
                var length = await openedSocket.ReceiveAsync(datagram);
                if (socket == openedSocket && length >= ReplyHeaderLength)
                {
                    var protoId = BinaryPrimitives.ReadInt32BigEndian(datagram.AsSpan(ReplyHeaderLength - sizeof(int)));
                    deliverComp.AddNetMsg(new NetMsg(0, protoId, datagram[ReplyHeaderLength..length]));
                }
            }
            catch (Exception error) when (error is SocketException or ObjectDisposedException)
            {
                // The socket was closed, or the server's port is closed.
            }
        }
    }
}
