using FleetEngine;
using PB;

namespace FleetClient.LocalServer;

/// <summary>
/// All dungeon runs. They continue while their players are away, and after a restart. Campaigns start
/// their dungeons here, too.
/// </summary>
internal sealed class DungeonRuns(GameServer server) : ITeamGame
{
    private const string KeyPrefix = "dungeon/";

    /// <summary>Milliseconds between saves of less important changes, such as flights.</summary>
    private const int SaveInterval = 5_000;

    private readonly List<DungeonRun> runs = [];
    private long lastSaveTime;

    /// <summary>
    /// Called for each player whose run has ended, before the client is told. Returns whether the result is saved; if not,
    /// the call is repeated later.
    /// </summary>
    public Func<DungeonRun, DungeonPlayer, bool>? OnPlayerFinished { get; set; }

    /// <summary>The player's current run, or else the earliest one that the player hasn't been paid for.</summary>
    public DungeonRun? Find(long accountId) =>
        runs.Find(run => run.Find(accountId) is { Player.Over: 0 })
        ?? runs.Find(run => run.Find(accountId) is { Player.IsPaid: false });

    public void StartGame(TeamInfo team)
    {
        if (!int.TryParse(team.teamParams.FirstOrDefault(), out var id))
        {
            throw new RequestRejectedException("没有这次远征。");
        }

        StartGame(team, id);
    }

    /// <param name="galaxyId">Galaxy of the campaign that the dungeon belongs to; 0 for none.</param>
    /// <param name="prepareMap">Changes the map before anybody sees it, for example to apply earlier damage to a boss.</param>
    public void StartGame(TeamInfo team, int dungeonId, int galaxyId = 0, Action<MapState>? prepareMap = null)
    {
        server.FleetFights.Prepare();
        var row = MapTables.Dungeon(dungeonId) ?? throw new RequestRejectedException("没有这次远征。");
        var currentSecond = (int)(GameServer.Now / 1000);
        var run = runs.Find(run => run.CanJoin(team, dungeonId, currentSecond));
        if (run is null)
        {
            var map = MapBuilder.Build(
                row.templateIdList[Random.Shared.Next(row.templateIdList.Length)], isCampaign: galaxyId != 0);
            prepareMap?.Invoke(map);
            map.AreTeamsEnemies = row.canAttackOtherTeam == 1;
            run = new DungeonRun(server, new DungeonRecord
            {
                Id = runs.Select(static run => run.State.Id + 1).Append(GameServer.Now).Max(),
                Place = Enumerable.Range(1, runs.Count + 1).First(slot => !runs.Exists(run => run.State.Place == slot)),
                DungeonId = dungeonId, GalaxyId = galaxyId, BeginTime = currentSecond, EndTime = currentSecond + row.time, Map =
                    map,
            });
            Add(run);
        }

        run.AddTeam(team);
    }

    public void Join(TeamInfo team, Player player) => Find(team.leader)?.AddPlayer(team, player);

    public void OnPlayerLeft(TeamInfo team, long accountId) => Find(accountId)?.OnPlayerLeft(team, accountId);

    /// <summary>Continues saved runs after a restart.</summary>
    public void Restore()
    {
        // In this order, because players are paid for one run after the other.
        foreach (var record in server.Store.Find(KeyPrefix).Select(name => server.Store.Read<DungeonRecord>(name)!)
            .Where(static record => record.Id != 0).OrderBy(static record => record.Id))
        {
            if (MapTables.Dungeon(record.DungeonId) is not { } row)
            {
                record.EndTime = record.BeginTime; // an update has removed the dungeon, so clients can't open it
            }
            else if (MapTables.Template(record.Map.Map.templateId) is null)
            {
                record.Map.Map.templateId = row.templateIdList[0]; // the same for the map's scene
            }

            var run = new DungeonRun(server, record);
            Add(run);
            record.Teams.FindAll(static team => team.Players.Exists(static player => player.Over == 0))
                .ForEach(team => server.Teams.Restore(team.Info));
            server.FleetFights.ResumeFights(run.Map);
        }
    }

    public void Tick(long now)
    {
        foreach (var run in runs.ToList())
        {
            run.Tick(now);
            if (run.MustSaveImmediately)
            {
                Save(run);
            }
        }

        if (now - lastSaveTime >= SaveInterval)
        {
            lastSaveTime = now;
            runs.ForEach(static run => run.ReportFinishedPlayers());
            SaveAll();
        }
    }

    /// <summary>Saves all runs that have changed.</summary>
    public void SaveAll() => runs.FindAll(static run => run.IsChanged).ForEach(Save);

    /// <summary>Saves a run, or deletes it once all players are paid.</summary>
    public void Save(DungeonRun run)
    {
        var isPaid = run.State.Players.All(static player => player is { IsPaid: true, IsConcluded: true });
        try
        {
            server.Store.Write($"{KeyPrefix}{run.State.Place}", isPaid ? new DungeonRecord() : run.State);
        }
        catch (SaveFailedException error)
        {
            EngineLog.Error($"A dungeon can't be saved: {error.Message}"); // retried within seconds
            return;
        }

        run.IsChanged = run.MustSaveImmediately = false;
        if (isPaid)
        {
            runs.Remove(run);
        }
    }

    private void Add(DungeonRun run)
    {
        run.OnPlayerFinished = player => OnPlayerFinished?.Invoke(run, player) ?? true;
        runs.Add(run);
    }
}
