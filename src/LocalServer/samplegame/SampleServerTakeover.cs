using System.Net;
using System.Net.Sockets;
using FleetEngine;

namespace FleetClient.LocalServer;

/// <summary>
/// Restarts the sample game's servers when the game that hosts them closes. The first game to notice reopens them at the
/// same address with the same accounts.
/// </summary>
public sealed class SampleServerTakeover : IDisposable
{
    private static readonly TimeSpan pause = TimeSpan.FromSeconds(0.2);

    private readonly CancellationTokenSource end = new();
    private readonly Task work;
    private SampleServerHost? servers;

    /// <param name="accountsFile">Account file that all games share.</param>
    /// <param name="moved">Called when the servers were restarted, on any thread.</param>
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
                // The login server closes idle connections, so check whether it still accepts new ones.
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
            // This game has ended first.
        }
        catch (Exception error)
        {
            EngineLog.Exception(error, nameof(SampleServerTakeover));
        }
    }

    /// <summary>
    /// Returns false at once if the servers are closed. Otherwise returns true when the test connection ends.
    /// </summary>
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
