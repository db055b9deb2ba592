using System.Globalization;
using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;

namespace Orv;

/// <summary>Addresses in their several forms.</summary>
public static class NetworkHelper
{
    private const int SioUdpConnReset = unchecked((int)0x9800000C);

    /// <summary>The addresses of this machine's wired network cards.</summary>
    public static string[] GetAddressIPs() =>
    [
        .. NetworkInterface.GetAllNetworkInterfaces()
            .Where(static card => card.NetworkInterfaceType == NetworkInterfaceType.Ethernet)
            .SelectMany(static card => card.GetIPProperties().UnicastAddresses)
            .Select(static one => one.Address.ToString()),
    ];

    /// <summary>The first IPv4 address of the host, else its last one, else none.</summary>
    public static IPAddress? GetHostAddress(string hostName) => Choose(Dns.GetHostAddresses(hostName));

    public static IPEndPoint ToIPEndPoint(string host, int port) => new(IPAddress.Parse(host), port);

    /// <summary>Reads "host:port"; all before the last colon is the host, which has to be a number.</summary>
    public static IPEndPoint ToIPEndPoint(string address)
    {
        var colon = address.LastIndexOf(':');
        return ToIPEndPoint(address[..colon], int.Parse(address.AsSpan(colon + 1), CultureInfo.InvariantCulture));
    }

    /// <summary>Keeps Windows from ending a UDP socket because a peer's port was closed.</summary>
    public static void SetSioUdpConnReset(Socket socket)
    {
        if (OperatingSystem.IsWindows())
        {
            socket.IOControl(SioUdpConnReset, [0], null);
        }
    }

    internal static IPAddress? Choose(IPAddress[] addresses) =>
        Array.Find(addresses, static one => one.AddressFamily == AddressFamily.InterNetwork)
        ?? addresses.LastOrDefault();
}
