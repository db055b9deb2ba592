using System.Net.Sockets;

namespace FleetClient.LocalServer;

/// <summary>
/// Hosts the sample game's servers beside a game that uses them, on a separate thread and in a separate load context. Only
/// one set of servers can run per machine.
/// </summary>
public sealed class SampleServerHost : System.IDisposable
{
    private readonly Action end;

    private SampleServerHost(Action end) => this.end = end;

    /// <summary>Starts the servers. Null if they already run, in this or another process.</summary>
    public static SampleServerHost? Open(string accountsFile)
    {
        var begin =
            new IsolatedLoadContext().Find<Func<string, Action<bool, string>, Action?>>(typeof(SampleServerHost), nameof(Begin));
        return begin(accountsFile, IsolatedLoadContext.LogFor(nameof(SampleServers))) is { } end
            ? new SampleServerHost(end) : null;
    }

    public void Dispose() => end();

    /// <summary>
    /// Called inside the load context. Returns a function that stops the servers, as soon as clients can connect.
    /// </summary>
    private static Action? Begin(string accountsFile, Action<bool, string> log)
    {
        IsolatedLoadContext.Log(log);
        var hasBegun = new TaskCompletionSource<bool>();
        var isOver = false;
        var thread = new Thread(Run) { IsBackground = true, Name = nameof(SampleServers) };
        thread.Start();
        return hasBegun.Task.GetAwaiter().GetResult() ? End : null;

        void End()
        {
            Volatile.Write(ref isOver, true);
            thread.Join();
        }

        void Run()
        {
            using var process = new WorldProcess();
            try
            {
                using var servers = new SampleServers(accountsFile: accountsFile);
                hasBegun.SetResult(true);
                while (!Volatile.Read(ref isOver))
                {
                    process.Step();
                }
            }
            catch (SocketException taken) when (taken.SocketErrorCode == SocketError.AddressAlreadyInUse)
            {
                hasBegun.SetResult(false);
            }
            catch (Exception error)
            {
                hasBegun.TrySetException(error);
            }
        }
    }
}
