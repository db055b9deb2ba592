using System.Net;
using System.Net.Sockets;

namespace FleetClient;

/// <summary>
/// Connects to a server in the background. After <see cref="Take"/>, the caller owns the socket. Disposing earlier closes
/// the socket, even if the attempt succeeds later.
/// </summary>
internal sealed class ConnectAttempt : IDisposable
{
    private readonly CancellationTokenSource abandoned = new();
    private readonly Task<Socket> connecting;
    private volatile bool isToThisDevice;
    private bool isTaken;

    public ConnectAttempt(string host, int port) => connecting = Task.Run(() => Connect(host, port));

    public bool IsCompleted => connecting.IsCompleted;

    /// <summary>True if the server runs on this device. Valid once the attempt has completed.</summary>
    public bool IsToThisDevice => isToThisDevice;

    /// <summary>
    /// Returns the connected socket, which the caller then owns. Throws if the connection failed. Call only after the attempt
    /// has completed.
    /// </summary>
    public Socket Take()
    {
        var socket = connecting.GetAwaiter().GetResult();
        isTaken = true;
        return socket;
    }

    public void Dispose()
    {
        if (!isTaken)
        {
            abandoned.Cancel();
            connecting.ContinueWith(
                static late => late.Result.Dispose(),
                CancellationToken.None,
                TaskContinuationOptions.OnlyOnRanToCompletion,
                TaskScheduler.Default);
        }
    }

    private async Task<Socket> Connect(string host, int port)
    {
        var addresses = await Resolve(host, abandoned.Token);
        var family = addresses[0].AddressFamily;
        var socket = new Socket(family, SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        try
        {
            var sameFamily = Array.FindAll(addresses, address => address.AddressFamily == family);
            isToThisDevice = Array.TrueForAll(sameFamily, IPAddress.IsLoopback);
            await socket.ConnectAsync(sameFamily, port, abandoned.Token);
            return socket;
        }
        catch
        {
            socket.Dispose();
            throw;
        }
    }

    private static async Task<IPAddress[]> Resolve(string host, CancellationToken abandoned)
    {
        try
        {
            return await Dns.GetHostAddressesAsync(host, abandoned) is { Length: > 0 } addresses
                ? addresses
                : throw new UnknownHostException(host);
        }
        catch (SocketException)
        {
            throw new UnknownHostException(host);
        }
    }
}
