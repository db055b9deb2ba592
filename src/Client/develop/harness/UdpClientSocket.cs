using System.Buffers.Binary;
using System.Net;
using System.Net.Sockets;

namespace FleetClient;

/// <summary>
/// Carries the game's messages as datagrams to one server and back, each of them whole or not at all. What comes is
/// delivered on the main thread, as from any other line.
/// </summary>
/// <param name="deliverComp">Takes what comes, on a thread of the system.</param>
public sealed class UdpClientSocket(DeliverComp deliverComp)
{
    private const int ReceiveBufferSize = 8192;

    /// <summary>Length, flag and protocol id.</summary>
    private const int RequestFront = 9;

    /// <summary>Flag and protocol id.</summary>
    private const int ReplyFront = 5;

    private volatile Socket? socket;

    /// <summary>The server that was asked for last, whether it was found or not.</summary>
    public string m_lastAddress { get; private set; } = "";

    public int m_lastPort { get; private set; }

    /// <summary>Turns to another server. One whose name leads nowhere leaves everything as it was.</summary>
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

            // From here on the system drops datagrams of anybody else.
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

    /// <summary>Sends what was written into the buffer, and closes that.</summary>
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

        // One that the system does not take is one more that got lost.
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
                // It was closed, or the server has no open port now.
            }
        }
    }
}
