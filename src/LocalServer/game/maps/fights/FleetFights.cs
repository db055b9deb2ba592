using PB;
using Open = System.Func<
    string, string?, System.Action<long, int[], byte[][]>, System.Action<bool, string>, System.Action<long, byte[]>>;

namespace FleetClient.LocalServer;

/// <summary>
/// Decides fights between fleets on maps. Runs each as a real battle, as fast as possible, on a worker thread with
/// its own load context.
/// </summary>
public sealed class FleetFights(GameServer server) : IDisposable
{
    private readonly Dictionary<long, Action<int[], byte[][]>> pendingFights = [];
    private Action<long, byte[]>? startFight;
    private long lastReplay;

    /// <summary>Content folder for the battles, such as out/content/app.</summary>
    public string? Package { get; set; }

    /// <summary>Decides fights if <see cref="Package"/> is null. If both are null, fights never end.</summary>
    public Func<MapFleet, MapFleet, MapFightResult>? FightResolver { get; set; }

    /// <summary>Replays of these fights, by replay id.</summary>
    public ReplayStore Records { get; } = new();

    /// <summary>URL of the replays, to which the id is appended.</summary>
    public string ReplayUrl { get; set; } = "";

    public void Dispose() => startFight?.Invoke(FleetFightWorker.Closing, []);

    /// <summary>Starts the worker before the first fight, because that takes a while.</summary>
    internal void Prepare()
    {
        if (Package is { } package && startFight is null)
        {
            startFight = new IsolatedLoadContext().Find<Open>(
                typeof(FleetFightWorker), nameof(FleetFightWorker.Open))(
                    package, server.Cache, OnResult, IsolatedLoadContext.LogFor(nameof(FleetFights)));
        }
    }

    /// <summary>
    /// Continues the fights of a saved map after a restart. Updates the URLs of their replays, because the web server may have
    /// another port now.
    /// </summary>
    internal void ResumeFights(MapRun map)
    {
        map.ReplaceRemovedShips();
        foreach (var show in map.Fleets.Select(static fleet => fleet.Record.showInfo))
        {
            if (show?.fightLogId is { Length: > 0 } id)
            {
                show.fightLogHttpAddress = UrlOf(id);
            }
        }

        map.RestartFights();
    }

    /// <summary>Decides a fight in the background, then passes the result to the map.</summary>
    public void Fight(MapRun map, MapFleet left, MapFleet right)
    {
        if (Package is null)
        {
            if (FightResolver is not null)
            {
                End(map, left, right, FightResolver(left, right));
            }

            return;
        }

        // A battle needs a player's point of view. Between two players, chance decides.
        var isSwapped = left.IsGuard || (!right.IsGuard && Random.Shared.Next(2) == 0);
        var (own, other) = isSwapped ? (right, left) : (left, right);
        var ships = Flying(own).Concat(Flying(other)).ToList();
        var fight = FightBuilder.BuildEncounter(
            server.Players.Visit(own.Record.roleId), Flying(own),
            other.IsGuard ? null : server.Players.Visit(other.Record.roleId), Flying(other));
        var number = Math.Max(GameServer.Now, lastReplay + 1);
        lastReplay = number + 1; // each player gets a replay
        fight.roomId = number;
        pendingFights[number] = (hitPoints, records) =>
        {
            var replays = records.Select((record, i) => Keep(number + i, record)).ToList();
            if (isSwapped)
            {
                replays.Reverse();
            }

            End(map, left, right, new MapFightResult(
                ships.Zip(hitPoints).ToDictionary(static one => one.First.entityId, static one =>
                    (int)Math.Ceiling((double)one.First.maxHp * one.Second / FleetFightWorker.FullHitPoints)),
                replays.FirstOrDefault(), replays.LastOrDefault()));
        };
        Prepare();
        startFight!(number, ProtobufNetUtil.Serialize(fight));
    }

    /// <summary>Applies the result, and counts the fight for the tasks of the players involved.</summary>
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

    private MapReplay Keep(long id, byte[] record)
    {
        Records.Keep(id, record);
        return new MapReplay($"{id}", UrlOf($"{id}"));
    }

    private string UrlOf(string id) => $"{ReplayUrl}{id}.log";

    private static List<DungeonShip> Flying(MapFleet fleet) => fleet.Record.ships.FindAll(static ship => ship.hp > 0);

    private void OnResult(long number, int[] hitPoints, byte[][] records) => server.Do(() =>
    {
        if (pendingFights.Remove(number, out var decide))
        {
            decide(hitPoints, records);
        }
    });
}
