using System.Text.Json.Nodes;
using FleetClient.LocalServer;
using PB;

namespace FleetClient.Tests.Server;

/// <summary>Server with saved players, one of whom is connected. Tests advance its clock.</summary>
internal sealed class ServerRig : IDisposable
{
    /// <summary>Account id of the connected player.</summary>
    public const int Me = 11;

    private readonly string file;
    private readonly Action<GameServer> prepare;
    private long now = GameServer.Now;

    /// <param name="prepare">Called after each start of the server, before players connect.</param>
    public ServerRig(Action<GameServer> prepare)
    {
        (this.prepare, file) = (prepare, Path.Combine(Host.Folders.Persistent, "players.txt"));
        (Store, Server, Player) = Open();
    }

    public TestHost Host { get; } = TestHost.Create();

    public Store Store { get; private set; }

    public GameServer Server { get; private set; }

    public Rival Player { get; private set; }

    /// <summary>Fight result in which the player wins without losing hit points.</summary>
    public static MapFightResult LetMeWin(MapFleet left, MapFleet right) => new(
        left.Record.ships.Concat(right.Record.ships).ToDictionary(
            static ship => ship.entityId,
            ship => (left.Record.roleId == Me ? left : right).Record.ships.Contains(ship) ? ship.hp : 0));

    /// <summary>Starts a dungeon or galaxy run with a player's team.</summary>
    public static void SetOut(Rival player, TeamType kind, int where)
    {
        player.Ask<S2CTeamCreate>(
            ProtoIdDefine.TEAM_CREATE, new C2STeamCreate { teamType = kind, teamParams = { $"{where}" } });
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
    public void RestartAfterUpdate(string name, params (string Old, string New)[] changes)
    {
        var saved = Store.Read<JsonObject>(name)!.ToJsonString();
        foreach (var (old, changed) in changes)
        {
            Assert.Contains(old, saved, StringComparison.Ordinal);
            saved = saved.Replace(old, changed, StringComparison.Ordinal);
        }

        Store.Write(name, JsonNode.Parse(saved)!);
        Restart();
    }

    public void Wait(int seconds)
    {
        for (var i = 0; i < seconds; i++)
        {
            Skip(1);
        }
    }

    /// <summary>Advances the clock in a single step.</summary>
    public void Skip(int seconds)
    {
        // On a busy machine, the server's own clock may be ahead.
        now = Math.Max(now, GameServer.Now) + (seconds * 1000L);
        Server.Tick(now);
    }

    /// <summary>Drops the player's connection and resumes the session some seconds later.</summary>
    public Rival DropConnection(int seconds)
    {
        var isAway = false;
        Server.Left += _ => isAway = true;
        Player.Dispose();
        SpinWait.SpinUntil(() => isAway);
        Wait(seconds);
        var back = Player.ComeBack(Server.Port);
        Wait(1);
        return back;
    }

    private (Store Store, GameServer Server, Rival Player) Open()
    {
        var store = new Store(file);
        var server = new GameServer(store: store);
        prepare(server);
        return (store, server, new Rival(server, Me));
    }

    private void Close()
    {
        Player.Dispose();
        Server.Dispose();
        Store.Dispose();
    }
}
