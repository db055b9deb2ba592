/*
 * Four simulated games start in parallel on one folder, and exactly one of them may create the
 * local services that the others then find.
 */
using FleetClient.LocalServer;

namespace FleetClient.Tests.Server;

public sealed class DoorTests : IDisposable
{
    private readonly TestHost host = TestHost.Create();

    public void Dispose() => host.Dispose();

    /// <summary>Servers of its own would keep nothing of what the second game plays.</summary>
    [Fact]
    public void GamesThatStartTogetherPlayOnTheSameServers()
    {
        var folder = host.Folders.Persistent;
        var games = ParallelEnumerable.Range(0, 4).WithDegreeOfParallelism(4).Select(_ =>
        {
            // The turn is held until the lambda returns, so Share has finished before the next
            // game looks for shared services. Without it, several games could find nothing and
            // start their own.
            using var turn = LocalServices.WaitForTurn(folder);
            var shared = LocalServices.FindShared(folder);
            var own = shared is null ? new LocalServices("", Path.Combine(folder, "players.txt")) : null;
            own?.Share(folder);
            return (Own: own, Proxy: (shared ?? own!.Launch).ProxyUrl);
        }).ToArray();

        Assert.Single(games.Select(static game => game.Proxy).Distinct());
        games.Single(static game => game.Own is not null).Own!.Dispose();
        Assert.Null(LocalServices.FindShared(folder));
    }
}
