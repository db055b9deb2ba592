using System.Net;
using System.Net.Sockets;

namespace FleetClient.LocalServer;

/// <summary>Where the servers of this machine listen.</summary>
internal static class LocalPort
{
    /// <summary>
    /// Listens on a port that clients know already; on a free one without it, or when somebody else has it now.
    /// </summary>
    public static Socket Listen(int wanted)
    {
        var listener = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        try
        {
            listener.Bind(new IPEndPoint(IPAddress.Loopback, wanted));
        }
        catch (SocketException taken) when (wanted != 0 && taken.SocketErrorCode == SocketError.AddressAlreadyInUse)
        {
            listener.Bind(new IPEndPoint(IPAddress.Loopback, 0));
        }

        listener.Listen();
        return listener;
    }
}
