using PB;

namespace FleetClient.LocalServer;

/// <summary>
/// The Reprisal campaign: which galaxies a player has reached and cleared, and the rewards. Each galaxy is a dungeon,
/// played by a team.
/// </summary>
internal sealed class Reprisal : IGameFeature, ITeamGame
{
    private GameServer server = null!;

    public void RegisterHandlers(GameServer server)
    {
        this.server = server;
        server.Teams.Register(TeamType.REPRISAL, this);
        server.Dungeons.OnPlayerFinished = SaveRunResult;
        server.HandleRequest<C2SEnterBigMap, S2CEnterBigMap>(
            ProtoIdDefine.REPRISAL_ENTER_BIGMAP, static (player, _) => CreateBigMapMessage(GetProgress(player)));
        server.HandleRequest<C2SCheckPassReward, S2CCheckPassReward>(ProtoIdDefine.REPRISAL_CHECK_PASS_REWARD, GivePassReward);
    }

    public void StartGame(TeamInfo team)
    {
        var progress = GetProgress(server.Players.GetOrLoad(team.leader));
        if (!int.TryParse(team.teamParams.FirstOrDefault(), out var galaxyId) || ReprisalTables.Find(galaxyId) is not { } galaxy
            || progress.Find(galaxyId) is not { } node || !ReprisalTables.IsOpen(galaxy.galaxyLayer, progress.Bosses))
        {
            throw new RequestRejectedException("这个星系尚未开放。");
        }

        if (node.pass)
        {
            throw new RequestRejectedException("这个星系已经肃清。");
        }

        server.Dungeons.StartGame(team, galaxy.dungeonId, galaxyId, map =>
        {
            map.Fleets.ForEach(static guard => guard.IsHidden = false); // all must be destroyed, so nobody should search
            var savedHitPoints = progress.Wounded.Find(boss => boss.GalaxyId == galaxyId)?.Points ?? [];
            var ships = FindBossShips(map).ToList();
            // an update may have changed them
            foreach (var (ship, remainingHp) in ships.Zip(savedHitPoints.Count == ships.Count ? savedHitPoints : []))
            {
                ship.hp = Math.Min(remainingHp, ship.maxHp);
            }
        });
        progress.LastGalaxyId = galaxyId;
    }

    public void Join(TeamInfo team, Player player) => server.Dungeons.Join(team, player);

    public void OnPlayerLeft(TeamInfo team, long accountId) => server.Dungeons.OnPlayerLeft(team, accountId);

    private static ReprisalProgress GetProgress(Player player)
    {
        var progress = player.GetData<ReprisalProgress>();
        foreach (var galaxy in ReprisalTables.Galaxies.Where(static galaxy => galaxy.initialOpen == 1))
        {
            progress.MarkReached(galaxy.reprisalGalaxyId);
        }

        // An update may have removed galaxies or changed the roads between them.
        foreach (var neighbour in progress.Nodes.Where(static node => node.pass)
            .SelectMany(static node => ReprisalTables.Find(node.id)?.connectGalaxyList ?? []).ToList())
        {
            progress.MarkReached(neighbour);
        }

        if (ReprisalTables.Find(progress.LastGalaxyId) is null)
        {
            progress.LastGalaxyId = progress.Nodes.Find(static node => ReprisalTables.Find(node.id) is not null)!.id;
        }

        return progress;
    }

    private static S2CEnterBigMap CreateBigMapMessage(ReprisalProgress progress) => new()
    {
        nodes = progress.Nodes, passBossNodes = progress.Bosses, lastGalaxyId = progress.LastGalaxyId,
        gameState = new ReprisalGameState { closeTime = int.MaxValue }, // always open here
    };

    private static IEnumerable<DungeonShip> FindBossShips(MapState map) => map.Fleets
        .Where(static fleet => MapTables.FindElement(fleet.Record.npcDefineId)?.tab == MapSimulation.Boss)
        .SelectMany(static fleet => fleet.Record.ships);

    private static S2CCheckPassReward GivePassReward(Player player, C2SCheckPassReward request)
    {
        if (GetProgress(player).Find(request.galaxyId) is not { pass: true, getRewards: false } node)
        {
            throw new RequestRejectedException("没有可领取的奖励。");
        }

        node.getRewards = true;
        var awards = ReprisalTables.Find(node.id)?.Awards ?? [];
        Bag.GiveCurrency(player, awards);
        player.PushAfterSave(ProtoIdDefine.REPRISAL_UPDATE_BIGMAP_PUSH, new S2CUpdateBigMap { nodes = { node } });
        return new S2CCheckPassReward { awardItems = awards };
    }

    /// <summary>
    /// Saves a player's result in a galaxy and tells the client, no matter which team member started the run. Returns false
    /// if saving failed; repeating the call is safe.
    /// </summary>
    private bool SaveRunResult(DungeonRun run, DungeonPlayer member)
    {
        if (ReprisalTables.Find(run.State.GalaxyId) is not { } galaxy)
        {
            return true;
        }

        var player = server.Players.GetOrLoad(member.AccountId);
        var progress = GetProgress(player);
        var damagedBoss = progress.Wounded.Find(boss => boss.GalaxyId == run.State.GalaxyId);
        progress.Wounded.RemoveAll(boss => boss == damagedBoss);
        if (member.Over == DungeonOverReason.GAME_OVER)
        {
            ClearGalaxy(player, progress, galaxy);
        }
        else if (galaxy.HasBoss && progress.Find(run.State.GalaxyId) is { pass: false })
        {
            // The player's own boss may have fewer points left than that of the team mate who started the run. Don't combine
            // both ship by ship: nothing might be left of the boss, and the galaxy couldn't be won.
            var hitPoints = FindBossShips(run.State.Map).Select(static ship => ship.hp).ToList();
            progress.Wounded.Add(damagedBoss?.Points.Count == hitPoints.Count && damagedBoss.Points.Sum() < hitPoints.Sum()
                ? damagedBoss : new ReprisalProgress.WoundedBoss { GalaxyId = run.State.GalaxyId, Points = hitPoints });
        }

        return player.Save();
    }

    private static void ClearGalaxy(Player player, ReprisalProgress progress, ReprisalTables.GalaxyRow galaxy)
    {
        var galaxyId = galaxy.reprisalGalaxyId;
        progress.MarkReached(galaxyId);
        progress.LastGalaxyId = galaxyId;
        var node = progress.Find(galaxyId)!;
        if (node.pass)
        {
            return; // the player has only helped a team mate
        }

        // Send the whole map, because clients keep newly added galaxies locked. A team member who joined by invitation may
        // not have received the map yet.
        player.PushAfterSave(ProtoIdDefine.REPRISAL_ENTER_BIGMAP, CreateBigMapMessage(progress));
        node.pass = true;
        if (!galaxy.HasBoss)
        {
            var nodes = galaxy.connectGalaxyList.Select(progress.MarkReached).OfType<ReprisalNodeInfo>().Prepend(node).ToList();
            player.PushAfterSave(ProtoIdDefine.REPRISAL_UPDATE_BIGMAP_PUSH, new S2CUpdateBigMap { nodes = nodes });
            return;
        }

        // The client works out which galaxies a beaten boss reveals: the neighbours of all bosses in its layer.
        // Do the same here.
        progress.Bosses.Add(galaxyId);
        foreach (var neighbour in ReprisalTables.GetBosses(galaxy.galaxyLayer)
            .Where(boss => progress.Find(boss.reprisalGalaxyId) is not null)
            .SelectMany(static boss => boss.connectGalaxyList))
        {
            progress.MarkReached(neighbour);
        }

        player.PushAfterSave(ProtoIdDefine.REPRISAL_UPDATE_BOSS_PUSH, new S2CUpdateBossData { passBossNodes = { galaxyId } });
    }
}
