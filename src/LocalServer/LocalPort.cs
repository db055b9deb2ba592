using System.Net;
using System.Net.Sockets;

namespace FleetClient.LocalServer;

/// <summary>Opens TCP listeners on the loopback address.</summary>
internal static class LocalPort
{
    /// <summary>
    /// Listens on a port that clients already know. Uses any free port if the number is 0 or the port is in use.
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
