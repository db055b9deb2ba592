using System.Net.Sockets;

namespace FleetClient.LocalServer;

/// <summary>
/// The servers of the sample game beside a game that plays on them, on a thread and with singletons of their own. There
/// is one set of them on a machine.
/// </summary>
public sealed class WorldBeside : System.IDisposable
{
    private readonly Action end;

    private WorldBeside(Action end) => this.end = end;

    /// <summary>None when they run already, wherever that is.</summary>
    public static WorldBeside? Open(string accountsFile)
    {
        var begin = new SecondWorld().Find<Func<string, Action<bool, string>, Action?>>(typeof(WorldBeside), nameof(Begin));
        return begin(accountsFile, SecondWorld.LogFor(nameof(World))) is { } end ? new WorldBeside(end) : null;
    }

    public void Dispose() => end();

    /// <summary>Called in the other world. Returns what ends the servers again, once they can be reached.</summary>
    private static Action? Begin(string accountsFile, Action<bool, string> log)
    {
        SecondWorld.Log(log);
        var hasBegun = new TaskCompletionSource<bool>();
        var isOver = false;
        var thread = new Thread(Run) { IsBackground = true, Name = nameof(World) };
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
                using var world = new World(accountsFile: accountsFile);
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
