using FleetEngine;
using PB;

namespace FleetClient.LocalServer;

/// <summary>
/// All runs through dungeons. They go on while their players are away, and after the program has ended. Other games that
/// lead into dungeons begin runs here as well.
/// </summary>
internal sealed class DungeonRuns(GameServer server) : ITeamGame
{
    private const string Kept = "dungeon/";

    /// <summary>Milliseconds between two times that flights and the like are written down.</summary>
    private const int KeepTime = 5_000;

    private readonly List<DungeonRun> runs = [];
    private long lastKept;

    /// <summary>
    /// Told of every player for whom a run has ended, before he hears of it, and again until it answers that all is kept.
    /// </summary>
    public Func<DungeonRun, DungeonPlayer, bool>? Ended { get; set; }

    /// <summary>The run that a player is in, or the last one that he wasn't paid for.</summary>
    public DungeonRun? Find(long accountId) =>
        runs.Find(run => run.Find(accountId) is { Player.Over: 0 })
        ?? runs.Find(run => run.Find(accountId) is { Player.IsPaid: false });

    public void Begin(TeamInfo team)
    {
        if (!int.TryParse(team.teamParams.FirstOrDefault(), out var id))
        {
            throw new Refusal("没有这个副本。");
        }

        Begin(team, id);
    }

    /// <param name="galaxyId">The place of a campaign that the dungeon belongs to, or 0.</param>
    /// <param name="prepare">Changes the map before anybody sees it, such as the points of a boss that was hit before.</param>
    public void Begin(TeamInfo team, int dungeonId, int galaxyId = 0, Action<MapState>? prepare = null)
    {
        server.FleetFights.Prepare();
        var row = MapTables.Dungeon(dungeonId) ?? throw new Refusal("没有这个副本。");
        var second = (int)(GameServer.Now / 1000);
        var run = runs.Find(run => run.HasRoom(dungeonId, second));
        if (run is null)
        {
            var map = MapBuilder.Build(
                row.templateIdList[Random.Shared.Next(row.templateIdList.Length)], isCampaign: galaxyId != 0);
            prepare?.Invoke(map);
            map.AreTeamsEnemies = row.canAttackOtherTeam == 1;
            run = new DungeonRun(server, new DungeonRecord
            {
                Id = runs.Select(static run => run.Record.Id + 1).Append(GameServer.Now).Max(),
                Place = Enumerable.Range(1, runs.Count + 1).First(place => !runs.Exists(run => run.Record.Place == place)),
                DungeonId = dungeonId, GalaxyId = galaxyId, BeginTime = second, EndTime = second + row.time, Map = map,
            });
            Add(run);
        }

        run.Add(team);
    }

    public void Join(TeamInfo team, Player player) => Find(team.leader)?.Add(team, player);

    public void Exit(TeamInfo team, long accountId) => Find(accountId)?.Exit(team, accountId);

    /// <summary>Takes up what the program's end has broken off.</summary>
    public void Restore()
    {
        // Players are paid for one run after the other.
        foreach (var record in server.Store.Find(Kept).Select(name => server.Store.Read<DungeonRecord>(name)!)
            .Where(static record => record.Id != 0).OrderBy(static record => record.Id))
        {
            var run = new DungeonRun(server, record);
            Add(run);
            record.Teams.FindAll(static team => team.Players.Exists(static player => player.Over == 0))
                .ForEach(team => server.Teams.Restore(team.Info));
            run.Map.FightOn();
        }
    }

    public void Tick(long now)
    {
        foreach (var run in runs.ToList())
        {
            run.Tick(now);
            if (run.IsUrgent)
            {
                Keep(run);
            }
        }

        if (now - lastKept >= KeepTime)
        {
            lastKept = now;
            runs.ForEach(static run => run.Conclude());
            KeepAll();
        }
    }

    /// <summary>Writes down all that has changed, as before the program ends.</summary>
    public void KeepAll() => runs.FindAll(static run => run.IsChanged).ForEach(Keep);

    /// <summary>Writes a run down. One that is paid to everybody is forgotten.</summary>
    public void Keep(DungeonRun run)
    {
        var isPaid = run.Record.Players.All(static player => player is { IsPaid: true, IsConcluded: true });
        try
        {
            server.Store.Write($"{Kept}{run.Record.Place}", isPaid ? new DungeonRecord() : run.Record);
        }
        catch (NotStoredException error)
        {
            EngineLog.Error($"A dungeon is not kept: {error.Message}"); // the next time is soon
            return;
        }

        run.IsChanged = run.IsUrgent = false;
        if (isPaid)
        {
            runs.Remove(run);
        }
    }

    private void Add(DungeonRun run)
    {
        run.Ended = player => Ended?.Invoke(run, player) ?? true;
        runs.Add(run);
    }
}
