using PB;
using Open = System.Func<
    string, string?, System.Action<long, int[], byte[]>, System.Action<bool, string>, System.Action<long, byte[]>>;

namespace FleetClient.LocalServer;

/// <summary>
/// Has fleets that meet on maps fight it out: as a real battle, as fast as it goes, in a world and on a thread of its own.
/// </summary>
public sealed class FleetFights(GameServer server) : IDisposable
{
    private readonly Dictionary<long, Action<int[], byte[]>> waiting = [];
    private Action<long, byte[]>? ask;
    private long lastFight;

    /// <summary>The content that battles are fought with, such as out/content/app.</summary>
    public string? Package { get; set; }

    /// <summary>Says how fights end while there is no package. With neither they go on for ever.</summary>
    public Func<MapFleet, MapFleet, MapFightResult>? Umpire { get; set; }

    /// <summary>Where the records are kept.</summary>
    public ReplayShelf Records { get; } = new();

    /// <summary>What stands before the number of a record in its address.</summary>
    public string RecordSite { get; set; } = "";

    public void Dispose() => ask?.Invoke(FleetFightDesk.Closing, []);

    /// <summary>Opens that world ahead of the first fight, which takes a while.</summary>
    internal void Prepare()
    {
        if (Package is { } package && ask is null)
        {
            ask = new SecondWorld().Find<Open>(
                typeof(FleetFightDesk), nameof(FleetFightDesk.Open))(
                    package, server.Cache, Answer, SecondWorld.LogFor(nameof(FleetFights)));
        }
    }

    /// <summary>Fights, then tells the map. The server goes on meanwhile.</summary>
    public void Fight(MapRun map, MapFleet left, MapFleet right)
    {
        if (Package is null)
        {
            if (Umpire is not null)
            {
                End(map, left, right, Umpire(left, right));
            }

            return;
        }

        // Battles are seen through a player's eyes.
        var (own, other) = left.IsGuard ? (right, left) : (left, right);
        var ships = Flying(own).Concat(Flying(other)).ToList();
        var fight = FightBuilder.BuildEncounter(
            server.Players.Visit(own.Record.roleId), Flying(own),
            other.IsGuard ? null : server.Players.Visit(other.Record.roleId), Flying(other));
        var number = lastFight = Math.Max(GameServer.Now, lastFight + 1);
        fight.roomId = number;
        waiting[number] = (shares, record) =>
        {
            var isRecorded = record.Length > 0;
            if (isRecorded)
            {
                Records.Keep(number, record);
            }

            End(map, left, right, new MapFightResult(
                ships.Zip(shares).ToDictionary(static one => one.First.entityId, static one =>
                    (int)Math.Ceiling((double)one.First.maxHp * one.Second / FleetFightDesk.Whole)),
                isRecorded ? $"{number}" : null, isRecorded ? $"{RecordSite}{number}.log" : null));
        };
        Prepare();
        ask!(number, ProtobufNetUtil.Serialize(fight));
    }

    /// <summary>For the tasks of players whose fleets have fought it is a battle like any other.</summary>
    private void End(MapRun map, MapFleet left, MapFleet right, MapFightResult result)
    {
        if (!map.Decide(left.Id, right.Id, result))
        {
            return;
        }

        foreach (var fleet in new[] { left, right }.Where(static fleet => !fleet.IsGuard))
        {
            var player = server.Players.Visit(fleet.Record.roleId);
            Tasks.Count(player, ProtoIdDefine.FIGHT_OVER);
            player.Save();
        }
    }

    private static List<DungeonShip> Flying(MapFleet fleet) => fleet.Record.ships.FindAll(static ship => ship.hp > 0);

    private void Answer(long number, int[] shares, byte[] record) => server.Do(() =>
    {
        if (waiting.Remove(number, out var decide))
        {
            decide(shares, record);
        }
    });
}
