using System.Globalization;
using System.Net.Sockets;
using System.Text;
using FleetEngine;

namespace FleetClient.LocalServer;

/// <summary>
/// File in the user's data folder with the addresses and key of the first game's servers, for other games on this machine.
/// Only readable by the current user, because it contains the login key. Deleted when the servers close.
/// </summary>
internal sealed class ServerDiscoveryFile : IDisposable
{
    private const string Name = "door";
    private const int MaxWaitMilliseconds = 5000;

    /// <summary>
    /// Equal for games with the same content: build of a published game, which contains the commit after a plus sign, otherwise
    /// the folder of the content.
    /// </summary>
    private static readonly string gameId = App.Build.Contains('+') ? App.Build : Folders.FindPackage();

    private readonly string path;

    private ServerDiscoveryFile(string path) => this.path = path;

    /// <summary>
    /// Locks the search for servers and the creation of this file, until the result is disposed or the game ends. Returns
    /// null after a timeout.
    /// </summary>
    /// <exception cref="OperationCanceledException"/>
    public static IDisposable? AcquireFolderLock(string folder, CancellationToken cancellation = default)
    {
        for (var startTime = Environment.TickCount64; Environment.TickCount64 - startTime < MaxWaitMilliseconds; Thread.Sleep(10))
        {
            cancellation.ThrowIfCancellationRequested();
            try
            {
                return new FileStream(
                    Path.Combine(folder, Name + ".turn"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            }
            catch (IOException)
            {
                // Another game has the lock.
            }
            catch (UnauthorizedAccessException)
            {
                break;
            }
        }

        return null;
    }

    /// <summary>Creates the file. Null if it can't be written; every game then uses its own servers.</summary>
    public static ServerDiscoveryFile? Open(string folder, ServerAddresses servers)
    {
        var path = Path.Combine(folder, Name);
        try
        {
            using var writer = new StreamWriter(PrivateFile.Create(path), Encoding.UTF8);
            writer.Write($"{servers.ProxyUrl}\n{servers.LoginKey}\n{servers.GamePort}\n{gameId}");
            return new ServerDiscoveryFile(path);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    /// <summary>
    /// Returns running servers, or null if there are none. Ignores those of another version, because this program can't use
    /// their content.
    /// </summary>
    public static ServerAddresses? Find(string folder)
    {
        try
        {
            // Share the file fully, so that the other game can still replace or delete it.
            using var reader = new StreamReader(new FileStream(
                Path.Combine(folder, Name), FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete));
            if (reader.ReadToEnd().Split('\n') is [var address, var key, var port, var id] && id == gameId
                && Uri.TryCreate(address, UriKind.Absolute, out var proxyUri) && proxyUri.IsLoopback)
            {
                // Connect to check that the game is still running: after a crash, its file is left over.
                using var probe = new TcpClient(proxyUri.Host, proxyUri.Port);
                return new ServerAddresses(address, key, int.Parse(port, CultureInfo.InvariantCulture));
            }
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or SocketException or FormatException)
        {
            // There are no running servers.
        }

        return null;
    }

    public void Dispose()
    {
        try
        {
            File.Delete(path);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // Ignored, because the next game notices that these servers are closed.
        }
    }
}
