using PB;

namespace FleetClient.LocalServer;

/// <summary>
/// War against an NPC legion (GvG), which holds half of the map and tries to recapture lost galaxies. It ends when the
/// players hold all capitals, or when the time is up.
/// </summary>
internal sealed class GvgWar(GameServer server) : LegionWar(server, "Gvg")
{
    /// <summary>Seconds without a tick after which the game was closed or the computer was in standby.</summary>
    private const int MaxPause = 60;

    private static readonly LegionContent content = LegionContent.Of;

    /// <summary>Server time of the last tick in seconds; 0 after a restart.</summary>
    private int lastTick;

    /// <summary>The capital that the players own from the start and can't lose.</summary>
    private int Home => Chart.Galaxies.First(static galaxy => galaxy.IsCapital).Id;

    public S2CLegionGvgEnter Describe(Player player) => new()
    {
        map = DescribeMap(), stage = LGStage.ONE, startTime = Record.BeginTime, endTime = Record.EndTime,
        bornStellarId = Record.BornId, birthGateId = { Find(Record.BornId).GateId }, slots = DescribeSlots(player.AccountId),
    };

    public S2CLegionGvgInnerMapInfo Describe(Player player, LegionGalaxy galaxy) => new()
    {
        stellarId = galaxy.Id, map = galaxy.Map.State.Map, birthGateId = galaxy.GateId, fleets = DescribeFleets(galaxy),
        slots = DescribeSlots(player.AccountId),
    };

    protected override void Prepare()
    {
        Record.BornId = Home;
        Record.EndTime = Record.BeginTime + content.gvgTime;
        Record.OpenAreas.AddRange(Chart.Galaxies.Select(static galaxy => galaxy.areaId).Distinct());
    }

    protected override void SetUpGalaxies()
    {
        var own = Record.OpenAreas.Take(Record.OpenAreas.Count / 2).ToList();
        foreach (var galaxy in Galaxies)
        {
            if (own.Contains(galaxy.Row.areaId))
            {
                galaxy.Map.State.Fleets.RemoveAll(static fleet => fleet.IsGarrison);
                galaxy.Take(content.own);
            }
            else
            {
                (galaxy.Owner, galaxy.IsChanged) = (content.foe, true);
            }
        }
    }

    protected override void Win(LegionGalaxy galaxy)
    {
        Record.Lost[galaxy.Id] = Second + content.avengeTime;
        if (Galaxies.All(static other => !other.Row.IsCapital || IsOwn(other)))
        {
            End(LegionVerdict.Victory);
        }
    }

    protected override void UpdateWar()
    {
        if (Second >= Record.EndTime)
        {
            if (Galaxies.Any(static galaxy => galaxy.Map.IsDeciding))
            {
                return; // the last fights may decide the war
            }

            EndShows();
            if (!IsOver)
            {
                var capitals = Galaxies.Where(static galaxy => galaxy.Row.IsCapital).ToLookup(IsOwn);
                End((LegionVerdict)(Math.Sign(capitals[true].Count() - capitals[false].Count()) + 1));
            }

            return;
        }

        // The enemy only attacks while players are connected, and not as soon as they return.
        var wasClosed = Second - lastTick > MaxPause;
        lastTick = Second;
        if (HasPlayers && !wasClosed)
        {
            Recapture();
        }
        else
        {
            DelayAttacks();
        }
    }

    /// <summary>Lets attackers turn back, and starts the time until the next attacks anew.</summary>
    private void DelayAttacks()
    {
        foreach (var id in Record.Lost.Keys.ToList())
        {
            Record.Lost[id] = Second + content.avengeTime;
            if (Find(id) is { Invader: { IsFighting: false } attacker } lost)
            {
                lost.Map.Remove(attacker, MapUpdateType.FLEET_REMOVE_ON_EXIT);
                SendGalaxies(MapUpdateType.BIGMAP_FLEET_COUNT_UPDATE, lost);
                Change();
            }
        }
    }

    /// <summary>Sends attackers to the galaxies that the enemy has lost. They capture those that nobody defends.</summary>
    private void Recapture()
    {
        foreach (var (id, time) in Record.Lost.ToList())
        {
            var galaxy = Find(id);
            var avenger = galaxy.Invader;
            if (avenger is null && time <= Second)
            {
                Record.Lost[id] = Second + content.avengeTime;
                galaxy.Map.Tick(Now);
                galaxy.Map.SpawnGuard(
                    content.avengers, galaxy.Map.State.Gates.First().pos.ToVector(), galaxy.Stronghold.pos!);
                SendGalaxies(MapUpdateType.BIGMAP_FLEET_COUNT_UPDATE, galaxy);
                Change();
            }
            else if (avenger is { Record.status: FleetStatus.IDLE } && !galaxy.Map.DefendPost(avenger)
                && Second >= time - content.avengeTime + content.siegeTime) // "time" is that of the next attack
            {
                Record.Lost.Remove(id);
                galaxy.Map.Remove(avenger, MapUpdateType.FLEET_REMOVE_ON_EXIT);
                galaxy.Take(content.foe, content.avengers);
                SendGalaxies(MapUpdateType.BIGMAP_FLEET_COUNT_UPDATE, galaxy);
                if (Record.BornId == id)
                {
                    SetBirthplace(Home);
                }

                Change();
            }
        }
    }

    /// <summary>Ends the war. A draw pays half as much as a victory.</summary>
    private void End(LegionVerdict verdict)
    {
        var rewards = AwardsOf(verdict == LegionVerdict.Defeat ? content.defeat : content.victory);
        rewards.ForEach(award => award.num /= verdict == LegionVerdict.Draw ? 2 : 1);
        End(verdict, rewards);
    }

    protected override void Renew(LegionWatcher watcher) => watcher.NewAreas.UnionWith(Record.OpenAreas);

    protected override (int ProtoId, byte[] Body) BigMapMessage(List<UpdateStellers> stellars, List<UpdateFleets> fleets) =>
        CreateMessage(
            ProtoIdDefine.LEGION_GVG_UPDATE_BIG_MAP, new S2CLegionGvgUpdateBigMap { stellars = stellars, fleets = fleets });

    protected override (int ProtoId, byte[] Body) GalaxyMessage(
        int galaxyId, List<UpdateFleets> fleets, List<UpdateMapElements> elements) => CreateMessage(
            ProtoIdDefine.LEGION_GVG_UPDATE_STELLAR,
            new S2CLegionGvgUpdateStellar { stellarId = galaxyId, fleets = fleets, mapElements = elements });

    /// <summary>For flights, the client's inner maps only handle the message of the GvE war.</summary>
    protected override (int ProtoId, byte[] Body)? Echo(UpdateFleets change) => change.type != MapUpdateType.MOVE_BEGIN
        ? base.Echo(change) : CreateMessage(ProtoIdDefine.LEGION_GVE_MOVE_FLEET, new S2CLDMoveFleet
        {
            fleetEntityId = change.fleets[0].entityId, task = change.fleets[0].moveTask,
        });

    protected override (int ProtoId, byte[] Body) FightEndMessage(FightShowInfo show) =>
        CreateMessage(ProtoIdDefine.LEGION_GVG_FIGHT_END, new S2CLegionGvgFightEnd { logId = show.fightLogId, showInfo = show });

    protected override (int ProtoId, byte[] Body) BirthplaceMessage(int galaxyId) =>
        CreateMessage(ProtoIdDefine.LEGION_GVG_SET_BORN_STELLAR, new S2CLegionGvgSetBornStellar { stellarId = galaxyId });

    protected override (int ProtoId, byte[] Body) RewardsMessage(int fleetId, List<AwardItem> awards, int devote) =>
        CreateMessage(
            ProtoIdDefine.LEGION_GVG_FLOAT_REWARDS,
            new S2CLegionGvgFloatRewards { fleetEntityId = fleetId, awards = awards, devote = devote });

    protected override void PushBegin(Player player) => player.Push(ProtoIdDefine.LEGION_GVG_START, new S2CLegionGvgStart
    {
        stage = LGStage.ONE, startTime = Record.BeginTime, endTime = Record.EndTime,
    });

    protected override void PushMap(Player player) => player.Push(ProtoIdDefine.LEGION_GVG_ENTER, Describe(player));

    protected override void PushGalaxy(Player player, LegionGalaxy galaxy) =>
        player.Push(ProtoIdDefine.LEGION_GVG_INNER_MAP_INFO, Describe(player, galaxy));

    public override void PushEnd(Player player, LegionPay? pay) =>
        player.Push(ProtoIdDefine.LEGION_GVG_END, new S2CLegionGvgEnd { stage = LGStage.ONE });

    private static bool IsOwn(LegionGalaxy galaxy) => galaxy.Owner == content.own;
}
