using System.Net;
using System.Net.Sockets;

namespace FleetClient.LocalServer;

/// <summary>Opens TCP listeners on the loopback address.</summary>
internal static class LocalPort
{
    /// <summary>
    /// Listens on a port that clients already know. Uses any free port if the number is 0 or the port is in use.
    /// </summary>
    public static Socket Listen(int preferredPort)
    {
        var listener = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        try
        {
            listener.Bind(new IPEndPoint(IPAddress.Loopback, preferredPort));
        }
        catch (SocketException error) when (preferredPort != 0 && error.SocketErrorCode == SocketError.AddressAlreadyInUse)
        {
            listener.Bind(new IPEndPoint(IPAddress.Loopback, 0));
        }

        listener.Listen();
        return listener;
    }

    /// <summary>
    /// Waits before the next attempt to accept a connection. Without a pause, the loop would use a whole core while every
    /// attempt fails, for example because too many files are open.
    /// </summary>
    public static Task PauseAfterFailure() => Task.Delay(100);

    /// <summary>
    /// Finds a port for a listener that can't choose one itself. Returns the wanted one if it is free, otherwise one outside the
    /// range from which systems assign ports: another program could get one of those before the listener opens it.
    /// </summary>
    public static int FindFreePort(int preferredPort = 0)
    {
        var port = preferredPort;
        while (port == 0 || !IsFree(port))
        {
            port = Random.Shared.Next(20_000, 30_000);
        }

        return port;
    }

    private static bool IsFree(int port)
    {
        using var probe = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        try
        {
            probe.Bind(new IPEndPoint(IPAddress.Loopback, port));
            return true;
        }
        catch (SocketException error) when (
            error.SocketErrorCode is SocketError.AddressAlreadyInUse or SocketError.AccessDenied)
        {
            return false;
        }
    }
}
