using System.Net.Sockets;
using FleetEngine;

namespace FleetClient.LocalServer;

/// <summary>
/// Reopens the servers when the game that hosts them closes. While this game is a guest on another game's servers, it waits
/// for their end. The first game to notice opens new servers at the same addresses, and all clients reconnect automatically.
/// </summary>
public sealed class ServerTakeover : IDisposable
{
    private readonly CancellationTokenSource end = new();
    private readonly Task work;
    private LocalServices? local;

    /// <param name="folder">Folder that was passed to <see cref="LocalServices.Share"/>.</param>
    /// <param name="servers">Servers of the other game.</param>
    /// <param name="open">Opens new servers with the key and ports of the previous ones.</param>
    /// <param name="moved">Called when this or another game has opened new servers, on any thread.</param>
    public ServerTakeover(string folder, SharedServers servers, Func<SharedServers, LocalServices> open, Action moved) =>
        work = Task.Run(() => Run(folder, servers, open, moved));

    public void Dispose()
    {
        end.Cancel();
        work.Wait();
        local?.Dispose();
        end.Dispose();
    }

    private async Task Run(string folder, SharedServers known, Func<SharedServers, LocalServices> open, Action moved)
    {
        try
        {
            while (local is null)
            {
                await WaitForEnd(new Uri(known.ProxyUrl));
                using var turn = ServerDiscoveryFile.WaitForTurn(folder, end.Token); // may hold the lock when this game closes
                if (ServerDiscoveryFile.Find(folder) is { } next)
                {
                    known = next;
                }
                else
                {
                    local = open(known);
                    local.Share(folder);
                }

                moved();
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
    private async Task WaitForEnd(Uri server)
    {
        try
        {
            using var line = new TcpClient();
            await line.ConnectAsync(server.Host, server.Port, end.Token);
            await line.Client.ReceiveAsync(new byte[1], end.Token);
        }
        catch (Exception error) when (error is IOException or SocketException)
        {
            // The server has ended.
        }
    }
}
