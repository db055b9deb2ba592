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
    private long lastReplayId;

    /// <summary>Content folder for the battles, such as out/content/app.</summary>
    public string? PackageFolder { get; set; }

    /// <summary>Decides fights if <see cref="PackageFolder"/> is null. If both are null, fights never end.</summary>
    public Func<MapFleet, MapFleet, MapFightResult>? FightResolver { get; set; }

    /// <summary>Replays of these fights, by replay id.</summary>
    public ReplayStore Replays { get; } = new();

    /// <summary>URL of the replays, to which the id is appended.</summary>
    public string ReplayUrl { get; set; } = "";

    public void Dispose() => startFight?.Invoke(FleetFightWorker.StopBattleId, []);

    /// <summary>Starts the worker before the first fight, because that takes a while.</summary>
    internal void Prepare()
    {
        if (PackageFolder is { } packageFolder && startFight is null)
        {
            startFight = new IsolatedLoadContext().FindMethod<Open>(
                typeof(FleetFightWorker), nameof(FleetFightWorker.StartWorker))(
                    packageFolder, server.Cache, OnResult, IsolatedLoadContext.CreateLogForwarder(nameof(FleetFights)));
        }
    }

    /// <summary>
    /// Continues the fights of a saved map after a restart. Updates the URLs of their replays, because the web server may have
    /// another port now.
    /// </summary>
    internal void ResumeFights(MapSimulation map)
    {
        map.AdaptToUpdate();
        foreach (var showInfo in map.Fleets.Select(static fleet => fleet.Record.showInfo))
        {
            if (showInfo?.fightLogId is { Length: > 0 } id)
            {
                showInfo.fightLogHttpAddress = GetReplayUrl(id);
            }
        }

        map.RestartFights();
    }

    /// <summary>Decides a fight in the background, then passes the result to the map.</summary>
    public void ResolveFight(MapSimulation map, MapFleet left, MapFleet right)
    {
        if (PackageFolder is null)
        {
            if (FightResolver is not null)
            {
                End(map, left, right, FightResolver(left, right));
            }

            return;
        }

        // A battle needs a player's point of view. Between two players, chance decides.
        var isSwapped = left.IsGuard || (!right.IsGuard && Random.Shared.Next(2) == 0);
        var (first, second) = isSwapped ? (right, left) : (left, right);
        var ships = Flying(first).Concat(Flying(second)).ToList();
        var fight = FightBuilder.BuildEncounter(
            server.Players.GetOrLoad(first.Record.roleId), Flying(first),
            second.IsGuard ? null : server.Players.GetOrLoad(second.Record.roleId), Flying(second));
        var fightId = Math.Max(GameServer.Now, lastReplayId + 1);
        lastReplayId = fightId + 1; // each player gets a replay
        fight.roomId = fightId;
        pendingFights[fightId] = (hitPoints, replayFiles) =>
        {
            var replays = replayFiles.Select((replayFile, i) => Keep(fightId + i, replayFile)).ToList();
            if (isSwapped)
            {
                replays.Reverse();
            }

            End(map, left, right, new MapFightResult(
                ships.Zip(hitPoints).ToDictionary(static pair => pair.First.entityId, static pair =>
                    (int)Math.Ceiling((double)pair.First.maxHp * pair.Second / FleetFightWorker.FullHitPoints)),
                replays.FirstOrDefault(), replays.LastOrDefault()));
        };
        Prepare();
        startFight!(fightId, ProtobufNetUtil.Serialize(fight));
    }

    /// <summary>Applies the result, and counts the fight for the tasks of the players involved.</summary>
    private void End(MapSimulation map, MapFleet left, MapFleet right, MapFightResult result)
    {
        if (!map.ApplyFightResult(left.Id, right.Id, result))
        {
            return;
        }

        foreach (var fleet in new[] { left, right }.Where(static fleet => !fleet.IsGuard))
        {
            var player = server.Players.GetOrLoad(fleet.Record.roleId);
            Tasks.CountAction(player, ProtoIdDefine.FIGHT_OVER);
            player.Save();
        }
    }

    private MapReplay Keep(long id, byte[] replayFile)
    {
        Replays.Keep(id, replayFile);
        return new MapReplay($"{id}", GetReplayUrl($"{id}"));
    }

    private string GetReplayUrl(string id) => $"{ReplayUrl}{id}.log";

    private static List<DungeonShip> Flying(MapFleet fleet) => fleet.Record.ships.FindAll(static ship => ship.hp > 0);

    private void OnResult(long fightId, int[] hitPoints, byte[][] replayFiles) => server.RunUnderLock(() =>
    {
        if (pendingFights.Remove(fightId, out var onResult))
        {
            onResult(hitPoints, replayFiles);
        }
    });
}
