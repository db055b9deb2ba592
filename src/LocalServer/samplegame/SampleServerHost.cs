using System.Net.Sockets;

namespace FleetClient.LocalServer;

/// <summary>
/// Hosts the sample game's servers beside a game that uses them, on a separate thread and in a separate load context. Only
/// one set of servers can run per machine.
/// </summary>
public sealed class SampleServerHost : System.IDisposable
{
    private readonly Action stop;

    private SampleServerHost(Action end) => this.stop = end;

    /// <summary>Starts the servers. Null if they already run, in this or another process.</summary>
    public static SampleServerHost? Open(string accountsFile)
    {
        var start =
            new IsolatedLoadContext().FindMethod<Func<string, Action<bool, string>,
                Action?>>(typeof(SampleServerHost), nameof(Begin));
        return start(accountsFile, IsolatedLoadContext.CreateLogForwarder(nameof(SampleServers))) is { } stop
            ? new SampleServerHost(stop) : null;
    }

    public void Dispose() => stop();

    /// <summary>
    /// Called inside the load context. Returns a function that stops the servers, as soon as clients can connect.
    /// </summary>
    private static Action? Begin(string accountsFile, Action<bool, string> onLogLine)
    {
        IsolatedLoadContext.ForwardLog(onLogLine);
        var startResult = new TaskCompletionSource<bool>();
        var isStopped = false;
        var thread = new Thread(Run) { IsBackground = true, Name = nameof(SampleServers) };
        thread.Start();
        return startResult.Task.GetAwaiter().GetResult() ? End : null;

        void End()
        {
            Volatile.Write(ref isStopped, true);
            thread.Join();
        }

        void Run()
        {
            using var process = new HeadlessFrameworkLoop();
            try
            {
                using var servers = new SampleServers(accountsFile: accountsFile);
                startResult.SetResult(true);
                while (!Volatile.Read(ref isStopped))
                {
                    process.RunNextFrame();
                }
            }
            catch (SocketException error) when (error.SocketErrorCode == SocketError.AddressAlreadyInUse)
            {
                startResult.SetResult(false);
            }
            catch (Exception error)
            {
                startResult.TrySetException(error);
            }
        }
    }
}
