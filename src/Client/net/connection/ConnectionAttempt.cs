using System.Net;
using System.Net.Sockets;

namespace FleetClient;

/// <summary>
/// Connects to a server in the background. After <see cref="TakeSocket"/>, the caller owns the socket. Disposing earlier closes
/// the socket, even if the attempt succeeds later.
/// </summary>
internal sealed class ConnectionAttempt : IDisposable
{
    private readonly CancellationTokenSource cancellation = new();
    private readonly Task<Socket> connectTask;
    private volatile bool isLocalServer;
    private bool isSocketTaken;

    public ConnectionAttempt(string host, int port) => connectTask = Task.Run(() => Connect(host, port));

    public bool IsCompleted => connectTask.IsCompleted;

    /// <summary>True if the server runs on this device. Valid once the attempt has completed.</summary>
    public bool IsLocalServer => isLocalServer;

    /// <summary>
    /// Returns the connected socket, which the caller then owns. Throws if the connection failed. Call only after the attempt
    /// has completed.
    /// </summary>
    public Socket TakeSocket()
    {
        var socket = connectTask.GetAwaiter().GetResult();
        isSocketTaken = true;
        return socket;
    }

    public void Dispose()
    {
        if (!isSocketTaken)
        {
            cancellation.Cancel();
            connectTask.ContinueWith(
                static task => task.Result.Dispose(),
                CancellationToken.None,
                TaskContinuationOptions.OnlyOnRanToCompletion,
                TaskScheduler.Default);
        }
    }

    private async Task<Socket> Connect(string host, int port)
    {
        var addresses = await Resolve(host, cancellation.Token);
        var addressFamily = addresses[0].AddressFamily;
        var socket = new Socket(addressFamily, SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        try
        {
            var matchingAddresses = Array.FindAll(addresses, address => address.AddressFamily == addressFamily);
            isLocalServer = Array.TrueForAll(matchingAddresses, IPAddress.IsLoopback);
            await socket.ConnectAsync(matchingAddresses, port, cancellation.Token);
            return socket;
        }
        catch
        {
            socket.Dispose();
            throw;
        }
    }

    private static async Task<IPAddress[]> Resolve(string host, CancellationToken cancellationToken)
    {
        try
        {
            return await Dns.GetHostAddressesAsync(host, cancellationToken) is { Length: > 0 } addresses
                ? addresses
                : throw new UnknownHostException(host);
        }
        catch (SocketException)
        {
            throw new UnknownHostException(host);
        }
    }
}
