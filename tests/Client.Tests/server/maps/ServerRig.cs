using System.Text.Json.Nodes;
using FleetClient.LocalServer;
using PB;

namespace FleetClient.Tests.Server;

/// <summary>Server with saved players, one of whom is connected. Tests advance its clock.</summary>
internal sealed class ServerRig : IDisposable
{
    /// <summary>Account id of the connected player.</summary>
    public const int PlayerId = 11;

    private readonly string storeFile;
    private readonly Action<GameServer> prepareServer;
    private long serverTime = GameServer.Now;

    /// <param name="prepareServer">Called after each start of the server, before players connect.</param>
    public ServerRig(Action<GameServer> prepareServer)
    {
        (this.prepareServer, storeFile) = (prepareServer, Path.Combine(Host.Folders.Persistent, "players.txt"));
        (Store, Server, Player) = Open();
    }

    public TestHost Host { get; } = TestHost.Create();

    public Store Store { get; private set; }

    public GameServer Server { get; private set; }

    public FakePlayer Player { get; private set; }

    /// <summary>Fight result in which the player wins without losing hit points.</summary>
    public static MapFightResult LetPlayerWin(MapFleet left, MapFleet right) => new(
        left.Record.ships.Concat(right.Record.ships).ToDictionary(
            static ship => ship.entityId,
            ship => (left.Record.roleId == PlayerId ? left : right).Record.ships.Contains(ship) ? ship.hp : 0));

    /// <summary>Starts a dungeon or galaxy run with a player's team.</summary>
    public static void StartRun(FakePlayer player, TeamType teamType, int targetId)
    {
        player.SendRequest<S2CTeamCreate>(
            ProtoIdDefine.TEAM_CREATE, new C2STeamCreate { teamType = teamType, teamParams = { $"{targetId}" } });
        player.Send(ProtoIdDefine.TEAM_BEGIN_MATCH, new C2STeamBeginMatch());
    }

    public void Dispose()
    {
        Close();
        Host.Dispose();
    }

    public void Restart()
    {
        Close();
        (Store, Server, Player) = Open();
    }

    /// <summary>
    /// Restarts the server after replacing text in saved data, for example table ids by others that don't exist, as if an update
    /// had removed the rows.
    /// </summary>
    public void RestartAfterUpdate(string storeKey, params (string Old, string New)[] replacements)
    {
        var savedJson = Store.Read<JsonObject>(storeKey)!.ToJsonString();
        foreach (var (oldText, newText) in replacements)
        {
            Assert.Contains(oldText, savedJson, StringComparison.Ordinal);
            savedJson = savedJson.Replace(oldText, newText, StringComparison.Ordinal);
        }

        Store.Write(storeKey, JsonNode.Parse(savedJson)!);
        Restart();
    }

    public void Wait(int seconds)
    {
        for (var i = 0; i < seconds; i++)
        {
            AdvanceClock(1);
        }
    }

    /// <summary>Advances the clock in a single step.</summary>
    public void AdvanceClock(int seconds)
    {
        // On a busy machine, the server's own clock may be ahead.
        serverTime = Math.Max(serverTime, GameServer.Now) + (seconds * 1000L);
        Server.Tick(serverTime);
    }

    /// <summary>Drops the player's connection and resumes the session some seconds later.</summary>
    public FakePlayer DropConnection(int seconds)
    {
        var hasLeft = false;
        Server.Left += _ => hasLeft = true;
        Player.Dispose();
        SpinWait.SpinUntil(() => hasLeft);
        Wait(seconds);
        var reconnected = Player.Reconnect(Server.Port);
        Wait(1);
        return reconnected;
    }

    private (Store Store, GameServer Server, FakePlayer Player) Open()
    {
        var store = new Store(storeFile);
        var server = new GameServer(store: store);
        prepareServer(server);
        return (store, server, new FakePlayer(server, PlayerId));
    }

    private void Close()
    {
        Player.Dispose();
        Server.Dispose();
        Store.Dispose();
    }
}
