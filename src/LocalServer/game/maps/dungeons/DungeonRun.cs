using PB;

namespace FleetClient.LocalServer;

/// <summary>
/// One run through a dungeon, by one team or by two enemy teams. Adds and removes players, and sends them what
/// happens on the map.
/// </summary>
internal sealed partial class DungeonRun : IMapEventHandler
{
    /// <summary>Seconds after the start in which an enemy team can still join.</summary>
    private const int JoinTime = 60;

    /// <summary>Milliseconds after a restart of the server in which players reconnect.</summary>
    private const int ReconnectTime = 60_000;

    private readonly GameServer server;
    private readonly DungeonRecord record;
    private readonly List<MapViewer> viewers;

    /// <summary>Server time at which the run was started or restored, in milliseconds.</summary>
    private readonly long startTime = GameServer.Now;

    public DungeonRun(GameServer server, DungeonRecord record)
    {
        (this.server, this.record) = (server, record);
        Map = new MapSimulation(record.Map, this);
        foreach (var element in Bosses)
        {
            // Saving has turned the shared record into two copies. Share one again.
            element.reprisalBoss = record.Map.Fleets.Find(fleet => fleet.Id == element.reprisalBoss!.entityId)?.Record;
        }

        viewers = [.. record.Players.Select(CreateViewer)];
    }

    /// <inheritdoc cref="DungeonRuns.OnPlayerFinished"/>
    public Func<DungeonPlayer, bool>? OnPlayerFinished { get; set; }

    public MapSimulation Map { get; }

    public DungeonRecord State => record;

    /// <summary>Whether there are unsaved changes.</summary>
    public bool IsChanged { get; set; }

    /// <summary>Whether the changes must be saved at once.</summary>
    public bool MustSaveImmediately { get; set; }

    /// <summary>Whether the run has ended for all players.</summary>
    public bool IsOver => record.Players.All(static player => player.Over != 0);

    private IEnumerable<DungeonMapElement> Bosses =>
        record.Map.Map.elements.Where(static element => element.reprisalBoss is not null);

    /// <summary>Whether a team can join as an enemy. None of its members may have taken part before.</summary>
    public bool CanJoin(TeamInfo team, int dungeonId, int now) => record.DungeonId == dungeonId && record.Map.AreTeamsEnemies
        && !IsOver && now - record.BeginTime <= JoinTime && record.Teams.Count < record.Map.Gates.Count()
        && !team.members.Exists(member => Find(member.roleId) is not null);

    public void AddTeam(TeamInfo teamInfo)
    {
        var team = new DungeonTeam { Info = teamInfo, GateId = record.Map.Gates.ElementAt(record.Teams.Count).entityId };
        record.Teams.Add(team);
        teamInfo.members.ForEach(member => AddMember(team, member));
    }

    /// <summary>
    /// Adds a player to a team that is already in the run. Throws a <see cref="RequestRejectedException"/> if the player
    /// has already taken part, or if the run is already won.
    /// </summary>
    public void AddPlayer(TeamInfo teamInfo, Player player)
    {
        if (Find(player.AccountId) is not null)
        {
            throw new RequestRejectedException("您已经参加过这次远征。");
        }

        if (record.IsWon)
        {
            throw new RequestRejectedException("这份邀请已经失效。"); // the last enemy's explosion is still being shown
        }

        AddMember(record.Teams.Find(team => team.Info == teamInfo)!, Teams.CreateMember(player));
    }

    /// <summary>Ends the run for a player who has left the team, or for the whole team if that was the leader.</summary>
    public void OnPlayerLeft(TeamInfo teamInfo, long accountId)
    {
        var team = record.Teams.Find(team => team.Info == teamInfo)!;
        foreach (var player in team.Players)
        {
            if (player.AccountId == accountId)
            {
                EndForPlayer(player, DungeonOverReason.LEADER_SETTLE);
            }
            else if (teamInfo.leader == accountId)
            {
                EndForPlayer(player, DungeonOverReason.TEAM_DISMISS);
            }
        }

        EndIfBeaten(team);
    }

    public (DungeonTeam Team, DungeonPlayer Player)? Find(long accountId) => record.Teams
        .SelectMany(static team => team.Players, static (team, player) => ((DungeonTeam, DungeonPlayer)?)(team, player))
        .FirstOrDefault(member => member!.Value.Item2.AccountId == accountId);

    /// <summary>Message that makes a client open the run.</summary>
    public S2CBeginExplorer CreateBeginMessage() => new()
    {
        endSeconds = record.EndTime, dungeonDefineId = record.DungeonId,
        dungeon = new PB.Dungeon { id = record.Id, defineId = record.DungeonId },
    };

    /// <summary>Returns the whole map. From now on, the player also gets its changes.</summary>
    public S2CDungeonEnter OpenMap(Player player)
    {
        FindViewer(player).OpenMap(player);
        return CreateMapMessage(player);
    }

    /// <summary>Call when the player's client has built the map.</summary>
    public void OnMapBuilt(Player player)
    {
        FindViewer(player).OnMapBuilt();
        SendLastFight(FindViewer(player));
    }

    /// <summary>Call when the player closes the map. The player's fleets continue.</summary>
    public void CloseMap(Player player) => FindViewer(player).CloseMap();

    public void Tick(long now)
    {
        // Nobody gives orders while the game is closed, and cargo that is still out at the end is lost.
        if (IsOver || !Map.CatchUp(
            now, record.BeginTime * 1000L, () => IsOver ? 0 : record.EndTime * 1000L, returnsIdleFleets: true))
        {
            return;
        }

        // The same for players who have left while others play on.
        if (now - startTime > ReconnectTime)
        {
            foreach (var player in record.Players.Where(player => server.Players.Find(player.AccountId) is null))
            {
                Map.ReturnIdleFleets(player.AccountId);
            }
        }

        if (Map.Second >= record.EndTime && !Map.HasUndecidedFights)
        {
            ApplyShownFights(Map.Fleets);
            record.Players.ToList().ForEach(player => EndForPlayer(player, DungeonOverReason.TIME_OUT));
        }

        viewers.ForEach(static viewer => viewer.Tick());
    }

    public void OnFleetsChanged(UpdateFleets change)
    {
        IsChanged |= change.fleets.Exists(static fleet => fleet.fleetType == FleetType.ROLE);
        var message = new S2CDungeonUpdate { fleets = { change } };
        if (Bosses.Select(static element => element.reprisalBoss!).FirstOrDefault(change.fleets.Contains) is { } boss)
        {
            // Clients show fights of a campaign's boss differently, so its changes have their own update type.
            message.fleets =
            [
                new UpdateFleets { type = change.type, fleets = change.fleets.FindAll(fleet => fleet != boss) },
                new UpdateFleets { type = MapUpdateType.UPDATE_REPRISAL_BOSS, fleets = { boss } },
            ];
        }

        Send(ProtoIdDefine.DUNGEON_UPDATE_FLEETS, message);
        if (change is { type: MapUpdateType.FIGHT_BEGIN, fleets: [var left, var right] })
        {
            Send(ProtoIdDefine.DUNGEON_FIGHT_BEGIN, new S2CFightBegin
            {
                entityId1 = left.entityId, entityId2 = right.entityId, startTime = left.fightStartTime,
            });
        }
        else if (change is { type: MapUpdateType.FIGHT_SHOW_END, fleets: [{ showInfo: not null }, ..] })
        {
            viewers.ForEach(SendLastFight);
        }
    }

    public void OnFleetsMet(MapFleet left, MapFleet right) => server.FleetFights.ResolveFight(Map, left, right);

    public void OnMapElementsChanged(UpdateMapElements change) =>
        Send(ProtoIdDefine.DUNGEON_UPDATE_FLEETS, new S2CDungeonUpdate { mapElements = { change } });

    /// <summary>Adds a team member to the run, and makes the client open it.</summary>
    private void AddMember(DungeonTeam team, TeamMember member)
    {
        team.Players.Add(new DungeonPlayer { AccountId = member.roleId, Name = member.name });
        viewers.Add(CreateViewer(team.Players[^1]));
        server.Players.Find(member.roleId)?.Push(ProtoIdDefine.DUNGEON_BEGIN_EXPLORER, CreateBeginMessage());
        MustSaveImmediately = true;
    }

    /// <summary>
    /// Sends the result of the latest fight, with the replay from the viewer's side. The map's data doesn't say which fight
    /// was the latest.
    /// </summary>
    private void SendLastFight(MapViewer viewer)
    {
        if (Map.FindLastFight(Find(viewer.AccountId)!.Value.Team.Info.teamId) is { } showInfo)
        {
            viewer.Send(ProtoIdDefine.DUNGEON_FIGHT_END, ProtobufNetUtil.Serialize(
                new S2CFightEnd { logId = showInfo.fightLogId, showInfo = showInfo }));
        }
    }

    private void Send<T>(int protoId, T message)
    {
        var body = ProtobufNetUtil.Serialize(message);
        viewers.ForEach(viewer => viewer.Send(protoId, body));
    }

    private S2CDungeonEnter CreateMapMessage(Player player)
    {
        var (team, member) = Find(player.AccountId)!.Value;
        PlayerFleets.UpdatePower(player, GetFleets(member));
        return new S2CDungeonEnter
        {
            dungeon = CreateBeginMessage().dungeon, map = record.Map.Map, birthEntityId = team.GateId,
            fleetlist = [.. Map.Fleets.Select(static fleet => fleet.Record)], teamId = team.Info.teamId,
            slots = GetFleetSlots(member), teamAwardsCount = team.Goods, dungeonCoin = member.Coins,
        };
    }

    private MapViewer CreateViewer(DungeonPlayer player) => new(server, player.AccountId, session =>
    {
        if (player.Over != 0)
        {
            return; // friends are still playing, but this player's client has closed the map and would open it again
        }

        session.Push(ProtoIdDefine.DUNGEON_ENTER, CreateMapMessage(session));
        SendLastFight(FindViewer(session));
    });

    private MapViewer FindViewer(Player player) => viewers.Find(viewer => viewer.AccountId == player.AccountId)!;
}
