using System.Net.Sockets;
using FleetEngine;

namespace FleetClient.LocalServer;

/// <summary>
/// Reopens the servers when the game that hosts them closes. While this game is a guest on another game's servers, it waits
/// for their end. The first game to notice opens new servers at the same addresses, and all clients reconnect automatically.
/// </summary>
public sealed class ServerTakeover : IDisposable
{
    private readonly CancellationTokenSource cancellation = new();
    private readonly Task task;
    private LocalServers? localServices;

    /// <param name="folder">Folder that was passed to <see cref="LocalServers.Share"/>.</param>
    /// <param name="servers">Servers of the other game.</param>
    /// <param name="open">Opens new servers with the key and ports of the previous ones.</param>
    /// <param name="moved">Called when this or another game has opened new servers, on any thread.</param>
    public ServerTakeover(string folder, ServerAddresses servers, Func<ServerAddresses, LocalServers> open, Action moved) =>
        task = Task.Run(() => Run(folder, servers, open, moved));

    public void Dispose()
    {
        cancellation.Cancel();
        task.Wait();
        localServices?.Dispose();
        cancellation.Dispose();
    }

    private async Task Run(
        string folder, ServerAddresses servers, Func<ServerAddresses, LocalServers> openServers, Action onServersMoved)
    {
        try
        {
            while (localServices is null)
            {
                await WaitUntilClosed(new Uri(servers.ProxyUrl));
                // may hold the lock when this game closes
                using var folderLock = ServerDiscoveryFile.AcquireFolderLock(folder, cancellation.Token);
                if (ServerDiscoveryFile.Find(folder) is { } newServers)
                {
                    servers = newServers;
                }
                else
                {
                    localServices = openServers(servers);
                    localServices.Share(folder);
                }

                onServersMoved();
            }
        }
        catch (OperationCanceledException)
        {
            // This game has ended first.
        }
        catch (Exception error)
        {
            EngineLog.Exception(error, nameof(ServerTakeover));
        }
    }

    /// <summary>Waits for the end of a server: keeps an idle connection open until it is closed.</summary>
    private async Task WaitUntilClosed(Uri serverUri)
    {
        try
        {
            using var connection = new TcpClient();
            await connection.ConnectAsync(serverUri.Host, serverUri.Port, cancellation.Token);
            await connection.Client.ReceiveAsync(new byte[1], cancellation.Token);
        }
        catch (Exception error) when (error is IOException or SocketException)
        {
            // The server has ended.
        }
    }
}
