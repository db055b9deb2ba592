/*
 * Checks how games on one machine share one set of local servers through the file "door" in a
 * common folder. A game takes the folder lock, looks for shared servers, and opens and shares its
 * own if there are none. ServerTakeover watches the servers of another game and reopens them when
 * that game closes. The tests run this sequence in parallel, with an altered file, and with games
 * closing in different orders.
 */
using System.Net;
using System.Net.Sockets;
using FleetClient.LocalServer;
using PB;

namespace FleetClient.Tests.Server;

public sealed class ServerDiscoveryFileTests : IDisposable
{
    private readonly TestHost host = TestHost.Create();

    public void Dispose() => host.Dispose();

    /// <summary>Otherwise the second game would start its own servers and save nothing.</summary>
    [Fact]
    public void GamesStartedTogetherShareTheServers()
    {
        var folder = host.Folders.Persistent;
        var games = ParallelEnumerable.Range(0, 4).WithDegreeOfParallelism(4).Select(_ =>
        {
            // Held until the lambda returns, so that searching and sharing are one step. Without
            // it, two games could both find nothing and both open servers.
            using var folderLock = LocalServers.AcquireFolderLock(folder);
            var shared = LocalServers.FindShared(folder);
            var ownServices = shared is null ? new LocalServers("", Path.Combine(folder, "players.txt")) : null;
            ownServices?.Share(folder);
            return (Own: ownServices, Proxy: shared?.ProxyUrl ?? ownServices!.Launch.ProxyUrl);
        }).ToArray();

        Assert.Single(games.Select(static game => game.Proxy).Distinct());
        // Single also proves that exactly one of the four games opened servers. After their
        // disposal, nothing may be left to find.
        games.Single(static game => game.Own is not null).Own!.Dispose();
        Assert.Null(LocalServers.FindShared(folder));
    }

    /// <summary>Otherwise a program would download and use the content of the other version.</summary>
    [Fact]
    public void GameOfAnotherVersionNeitherUsesNorHidesTheServers()
    {
        var (folder, playersFile) = (host.Folders.Persistent, Path.Combine(host.Folders.Persistent, "players.txt"));
        var discoveryFile = Path.Combine(folder, "door");
        using var game = new LocalServers("", playersFile);
        game.Share(folder);
        var content = File.ReadAllText(discoveryFile);
        File.WriteAllText(discoveryFile, content + "+other");
        Assert.Null(LocalServers.FindShared(folder));

        File.WriteAllText(discoveryFile, content);
        // This game is disposed at the end of the block, before the check below. Neither its Share
        // nor its Dispose may remove the first game's entry.
        using (var otherGame = new LocalServers("", playersFile))
        {
            otherGame.Share(folder);
        }

        Assert.Equal(game.Launch.ProxyUrl, LocalServers.FindShared(folder)?.ProxyUrl);
    }

    /// <summary>Players of a closed game's servers must find them again and can resume their session.</summary>
    [Fact]
    public void SecondGameReopensTheServersOfAClosedOne()
    {
        var (folder, playersFile) = (host.Folders.Persistent, Path.Combine(host.Folders.Persistent, "players.txt"));
        var firstGame = new LocalServers("", playersFile);
        firstGame.Share(folder);
        var shared = LocalServers.FindShared(folder)!;
        using var moved = new ManualResetEventSlim();
        using var second = new ServerTakeover(folder, shared, former => new LocalServers("", playersFile, former), moved.Set);
        using var player = new FakePlayer(firstGame.Game, 11);
        using (var thirdGame = new LocalServers("", playersFile))
        {
            Assert.Contains(playersFile, thirdGame.Web.Logins.BlockingNotice); // progress on these servers would not be saved
        }

        firstGame.Dispose();

        Assert.True(moved.Wait(TimeSpan.FromSeconds(40))); // tells the client to reconnect
        // The addresses must be the same as before, since the player reconnects to the old game
        // port.
        Assert.Equal(shared, LocalServers.FindShared(folder));
        using var reconnected = player.Reconnect(shared.GamePort);
        Assert.Equal(ReconnectResult.RELOGIN_SUCCESS, reconnected.Return);
    }

    /// <summary>When both games close at once, the second one must neither wait for itself nor open servers.</summary>
    [Fact]
    public void ClosingGameDoesNotReopenTheServers()
    {
        var folder = host.Folders.Persistent;
        // Plays the part of the first game's servers. Port 0 lets the system choose a free one.
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        var hasOpened = false;
        using (LocalServers.AcquireFolderLock(folder))
        {
            // Disposed at the end of this block, while the test still holds the folder lock. Its
            // Dispose must therefore return without ever getting that lock.
            using var second =
                new ServerTakeover(folder, new ServerAddresses($"http://{listener.LocalEndpoint}", "", 0), former =>
            {
                hasOpened = true;
                return new LocalServers("", previousServers: former);
            }, static () => { });
            // Waits until the takeover has connected, then closes the connection, as a closing
            // game would.
            listener.AcceptTcpClient().Dispose();
            Thread.Sleep(50); // it now waits for the lock
        }

        Assert.False(hasOpened);
    }
}
