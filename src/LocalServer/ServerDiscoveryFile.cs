using System.Globalization;
using System.Net.Sockets;
using System.Text;

namespace FleetClient.LocalServer;

/// <summary>
/// A note in the player's own folder that tells further games on this machine where the servers of the first one are. It
/// holds the key that they ask for, so nobody else may read it, and goes with them.
/// </summary>
internal sealed class ServerDiscoveryFile : IDisposable
{
    private const string Name = "door";
    private const int LongestWait = 5000;

    private readonly string path;

    private ServerDiscoveryFile(string path) => this.path = path;

    /// <summary>
    /// Lets one game at a time look for the note and write its own, until this is disposed of or the game ends. Nobody
    /// waits for ever.
    /// </summary>
    /// <exception cref="OperationCanceledException"/>
    public static IDisposable? WaitForTurn(string folder, CancellationToken end = default)
    {
        for (var start = Environment.TickCount64; Environment.TickCount64 - start < LongestWait; Thread.Sleep(10))
        {
            end.ThrowIfCancellationRequested();
            try
            {
                return new FileStream(
                    Path.Combine(folder, Name + ".turn"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            }
            catch (IOException)
            {
                // It is another one's turn.
            }
            catch (UnauthorizedAccessException)
            {
                break;
            }
        }

        return null;
    }

    /// <summary>None when the note can't be written: then every game plays with its own servers.</summary>
    public static ServerDiscoveryFile? Open(string folder, SharedServers servers)
    {
        var path = Path.Combine(folder, Name);
        try
        {
            using var note = new StreamWriter(PrivateFile.Create(path), Encoding.UTF8);
            note.Write($"{servers.ProxyUrl}\n{servers.LoginKey}\n{servers.GamePort}");
            return new ServerDiscoveryFile(path);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    /// <summary>What leads to servers that run already; none when there are none.</summary>
    public static SharedServers? Find(string folder)
    {
        try
        {
            // Nobody who replaces or deletes it meanwhile is in the way.
            using var note = new StreamReader(new FileStream(
                Path.Combine(folder, Name), FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete));
            if (note.ReadToEnd().Split('\n') is [var address, var key, var port]
                && Uri.TryCreate(address, UriKind.Absolute, out var proxy) && proxy.IsLoopback)
            {
                // A game that was killed has left its note.
                using var probe = new TcpClient(proxy.Host, proxy.Port);
                return new SharedServers(address, key, int.Parse(port, CultureInfo.InvariantCulture));
            }
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or SocketException or FormatException)
        {
            // Nobody is there.
        }

        return null;
    }

    public void Dispose() => File.Delete(path);
}
