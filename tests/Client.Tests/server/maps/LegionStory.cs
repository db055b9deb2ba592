using FleetClient.LocalServer;
using PB;

namespace FleetClient.Tests.Server;

/// <summary>A server with a player whose fleets win all fights, and a clock that the test moves.</summary>
internal sealed class LegionStory : IDisposable
{
    private const int Me = 11;

    private readonly TestHost host = TestHost.Create();
    private readonly string file;
    private readonly HashSet<int> sent = [];
    private Store store;
    private GameServer server;
    private long now = GameServer.Now;

    public LegionStory()
    {
        file = Path.Combine(host.Folders.Persistent, "players.txt");
        (store, server) = Open();
        Player = Join(Me);
    }

    public Rival Player { get; private set; }

    public void Dispose()
    {
        Close();
        host.Dispose();
    }

    public Rival Join(long accountId) => new(server, accountId);

    public void Restart()
    {
        Close();
        (store, server) = Open();
        Player = Join(Me);
    }

    public void Wait(int seconds)
    {
        for (var i = 0; i < seconds; i++)
        {
            server.Tick(now += 1000);
        }
    }

    /// <summary>Lets seconds go by until something is so.</summary>
    public void Until(Func<bool> condition)
    {
        const int Longest = 600;
        for (var i = 0; !condition(); i++)
        {
            Assert.InRange(i, 0, Longest);
            Wait(1);
        }
    }

    /// <summary>Whether the server has sent a message of a kind since it was opened.</summary>
    public bool Sent(int protoId)
    {
        var isSent = false;
        server.Do(() => isSent = sent.Contains(protoId));
        return isSent;
    }

    public string? Refuse(int protoId, object request)
    {
        Player.Send(protoId, request);
        return Player.Wait<S2CResult>(ProtoIdDefine.COMMON_RESULT).message;
    }

    /// <summary>The first fleet that the big map tells of in a certain way.</summary>
    public static DungeonFleet WaitForFleets(Rival player, MapUpdateType type) => WaitUntil<S2CLDBigMapUpdate, UpdateFleets>(
        player, ProtoIdDefine.LEGION_GVE_UPDATE_BIG_MAP_PUSH, update => update.fleets.Find(group => group.type == type)).fleets[0];

    /// <summary>Passes over messages until one has what is looked for.</summary>
    public static TPart WaitUntil<TMessage, TPart>(Rival player, int protoId, Func<TMessage, TPart?> find)
        where TPart : class
    {
        while (true)
        {
            if (find(player.Wait<TMessage>(protoId)) is { } found)
            {
                return found;
            }
        }
    }

    private (Store, GameServer) Open()
    {
        var opened = new Store(file);
        var made = new GameServer(store: opened);
        sent.Clear();
        made.Seen += frame => sent.Add(frame.IsFromClient ? 0 : frame.ProtoId);
        made.FleetFights.Umpire = static (left, right) => new MapFightResult(
            left.Record.ships.Concat(right.Record.ships).ToDictionary(
                static ship => ship.entityId,
                ship => (left.Record.roleId == Me ? left : right).Record.ships.Contains(ship) ? ship.hp : 0));
        return (opened, made);
    }

    private void Close()
    {
        Player.Dispose();
        server.Dispose();
        store.Dispose();
    }
}
