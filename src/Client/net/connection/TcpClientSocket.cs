using System.Net.Sockets;

namespace FleetClient;

/// <summary>
/// TCP connection to the game server, made of components for connecting, sending and receiving. Main thread only.
/// </summary>
public sealed class TcpClientSocket
{
    public TcpClientSocket(DeliverComp deliverComp)
    {
        m_connectComp = new ConnectComp(this);
        m_sendComp = new SendComp();
        m_receiveComp = new ReceiveComp(deliverComp);
    }

    public ConnectComp m_connectComp { get; }

    public SendComp m_sendComp { get; }

    public ReceiveComp m_receiveComp { get; }

    public void Destroy()
    {
        m_connectComp.Destroy();
        m_sendComp.Destroy();
    }

    /// <summary>Starts to send and receive on a socket that is already connected.</summary>
    internal void AttachSocket(Socket socket)
    {
        m_receiveComp.Init(socket);
        m_sendComp.Init(socket);
    }

    /// <summary>Stops using the socket and discards queued messages.</summary>
    internal void ReleaseSocket()
    {
        m_sendComp.Init(null);
        m_receiveComp.Init(null);
    }
}
