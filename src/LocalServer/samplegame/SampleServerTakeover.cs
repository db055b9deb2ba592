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
    private static readonly TimeSpan checkInterval = TimeSpan.FromSeconds(0.2);

    private readonly CancellationTokenSource cancellation = new();
    private readonly Task task;
    private SampleServerHost? serverHost;

    /// <param name="accountsFile">Account file that all games share.</param>
    /// <param name="moved">Called when the servers were restarted, on any thread.</param>
    public SampleServerTakeover(string accountsFile, Action moved) => task = Task.Run(() => Run(accountsFile, moved));

    public void Dispose()
    {
        cancellation.Cancel();
        task.Wait();
        serverHost?.Dispose();
        cancellation.Dispose();
    }

    private async Task Run(string accountsFile, Action onServersRestarted)
    {
        try
        {
            while (serverHost is null)
            {
                // The login server closes idle connections, so check whether it still accepts new ones.
                while (await IsServerRunning())
                {
                    await Task.Delay(checkInterval, cancellation.Token);
                }

                serverHost = SampleServerHost.Open(accountsFile);
                onServersRestarted();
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
    private async Task<bool> IsServerRunning()
    {
        try
        {
            using var connection = new TcpClient();
            await connection.ConnectAsync(IPAddress.Loopback, SampleServers.LoginPort, cancellation.Token);
            await connection.Client.ReceiveAsync(new byte[1], cancellation.Token);
            return true;
        }
        catch (SocketException)
        {
            return false;
        }
    }
}
