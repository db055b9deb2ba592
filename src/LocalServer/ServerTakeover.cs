using System.Net.Sockets;
using FleetEngine;

namespace FleetClient.LocalServer;

/// <summary>
/// Stands by while this game plays on the servers of another one. When that ends, the first who notices opens them again at
/// the same addresses, and all who have played there come back by themselves.
/// </summary>
public sealed class ServerTakeover : IDisposable
{
    private readonly CancellationTokenSource end = new();
    private readonly Task work;
    private LocalServices? local;

    /// <param name="folder">The one that <see cref="LocalServices.Share"/> was called with.</param>
    /// <param name="servers">Those of the other game.</param>
    /// <param name="open">Opens the servers with the keys and ports of those before them.</param>
    public ServerTakeover(string folder, SharedServers servers, Func<SharedServers, LocalServices> open) =>
        work = Task.Run(() => Run(folder, servers, open));

    public void Dispose()
    {
        end.Cancel();
        work.Wait();
        local?.Dispose();
        end.Dispose();
    }

    private async Task Run(string folder, SharedServers known, Func<SharedServers, LocalServices> open)
    {
        try
        {
            while (true)
            {
                await WaitForEnd(new Uri(known.ProxyUrl));
                using var turn = ServerDiscoveryFile.WaitForTurn(folder, end.Token); // this game may have it, to close
                if (ServerDiscoveryFile.Find(folder) is not { } next)
                {
                    local = open(known);
                    local.Share(folder);
                    return;
                }

                known = next;
            }
        }
        catch (OperationCanceledException)
        {
            // This game ends first.
        }
        catch (Exception error)
        {
            EngineLog.Exception(error, nameof(ServerTakeover));
        }
    }

    /// <summary>A connection on which nobody says anything lasts as long as the other game.</summary>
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
            // It has ended.
        }
    }
}
