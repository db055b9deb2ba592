using System.Globalization;
using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;

namespace Orv;

/// <summary>Conversion and lookup of network addresses.</summary>
public static class NetworkHelper
{
    private const int SioUdpConnReset = unchecked((int)0x9800000C);

    /// <summary>Addresses of this machine's Ethernet adapters.</summary>
    public static string[] GetAddressIPs() =>
    [
        .. NetworkInterface.GetAllNetworkInterfaces()
            .Where(static adapter => adapter.NetworkInterfaceType == NetworkInterfaceType.Ethernet)
            .SelectMany(static adapter => adapter.GetIPProperties().UnicastAddresses)
            .Select(static address => address.Address.ToString()),
    ];

    /// <summary>
    /// Returns the first IPv4 address of a host, otherwise the last address of any type. Null if there is none.
    /// </summary>
    public static IPAddress? GetHostAddress(string hostName) => ChooseAddress(Dns.GetHostAddresses(hostName));

    public static IPEndPoint ToIPEndPoint(string host, int port) => new(IPAddress.Parse(host), port);

    /// <summary>Parses "host:port". The host must be an IP address.</summary>
    public static IPEndPoint ToIPEndPoint(string address)
    {
        var colon = address.LastIndexOf(':');
        return ToIPEndPoint(address[..colon], int.Parse(address.AsSpan(colon + 1), CultureInfo.InvariantCulture));
    }

    /// <summary>Prevents Windows from failing a UDP socket because a peer's port is closed.</summary>
    public static void SetSioUdpConnReset(Socket socket)
    {
        if (OperatingSystem.IsWindows())
        {
            socket.IOControl(SioUdpConnReset, [0], null);
        }
    }

    internal static IPAddress? ChooseAddress(IPAddress[] addresses) =>
        Array.Find(addresses, static address => address.AddressFamily == AddressFamily.InterNetwork)
        ?? addresses.LastOrDefault();
}
