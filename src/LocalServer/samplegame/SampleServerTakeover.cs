using System.Net;
using System.Net.Sockets;
using FleetEngine;

namespace FleetClient.LocalServer;

/// <summary>
/// Stands by while a sample game plays on the servers of another one. When those end, the first who notices opens them
/// again at the same address, with the same accounts.
/// </summary>
public sealed class SampleServerTakeover : IDisposable
{
    private static readonly TimeSpan pause = TimeSpan.FromSeconds(0.2);

    private readonly CancellationTokenSource end = new();
    private readonly Task work;
    private SampleServerHost? servers;

    /// <param name="accountsFile">The one that all games share.</param>
    /// <param name="moved">Told on some thread when the servers have ended and are there again.</param>
    public SampleServerTakeover(string accountsFile, Action moved) => work = Task.Run(() => Run(accountsFile, moved));

    public void Dispose()
    {
        end.Cancel();
        work.Wait();
        servers?.Dispose();
        end.Dispose();
    }

    private async Task Run(string accountsFile, Action moved)
    {
        try
        {
            while (servers is null)
            {
                // The login server ends a line on which nobody says anything, and is there all the same.
                while (await IsThere())
                {
                    await Task.Delay(pause, end.Token);
                }

                servers = SampleServerHost.Open(accountsFile);
                moved();
            }
        }
        catch (OperationCanceledException)
        {
            // This game ends first.
        }
        catch (Exception error)
        {
            EngineLog.Exception(error, nameof(SampleServerTakeover));
        }
    }

    /// <summary>Answers late when the servers are there: at the end of a line to them.</summary>
    private async Task<bool> IsThere()
    {
        try
        {
            using var line = new TcpClient();
            await line.ConnectAsync(IPAddress.Loopback, SampleServers.LoginPort, end.Token);
            await line.Client.ReceiveAsync(new byte[1], end.Token);
            return true;
        }
        catch (SocketException)
        {
            return false;
        }
    }
}
