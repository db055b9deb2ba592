using System.Net.Sockets;

namespace FleetClient;

/// <summary>The connection to the game server: its opening, its sending and its receiving half. Main thread.</summary>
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

    /// <summary>Lets both halves work on a connected socket.</summary>
    internal void Use(Socket socket)
    {
        m_receiveComp.Init(socket);
        m_sendComp.Init(socket);
    }

    /// <summary>Lets go of the socket, with all that still waits for it.</summary>
    internal void Drop()
    {
        m_sendComp.Init(null);
        m_receiveComp.Init(null);
    }
}
