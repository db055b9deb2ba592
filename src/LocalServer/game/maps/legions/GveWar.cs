using PB;

namespace FleetClient.LocalServer;

/// <summary>
/// War against NPCs (GvE). Capturing the capital of an area opens the areas that its roads lead to. The war is won when
/// the players hold all capitals, and lost when they hold no galaxy at the time of the enemy's next raid.
/// </summary>
internal sealed class GveWar(GameServer server) : LegionWar(server, "Gve")
{
    private static readonly int birthplace = MapTables.Setting(178);

    protected override int RaidInterval => LegionContent.Of.gveRaidTime;

    public S2CLDGetBigMapInfo Describe(Player player) => IsOver ? new S2CLDGetBigMapInfo() : new S2CLDGetBigMapInfo
    {
        map = DescribeMap(), createTime = Record.BeginTime, openNow = true, bornStellarId = Record.BornId,
        birthGateEntityId = Find(Record.BornId).GateId, slots = DescribeSlots(player.AccountId),
        openedAreaIds = KnownAreas(player), devote = FindPlayer(player.AccountId)?.Devote ?? 0,
        legionDevote = Record.Players.Sum(static player => player.Devote),
        occupyFortressStellarId =
        [
            .. Galaxies.Where(static galaxy => galaxy.Owner is not null).Select(static galaxy => galaxy.Id),
        ],
    };

    public S2CLDGetInnerMapInfo Describe(Player player, LegionGalaxy galaxy) => new()
    {
        stellarId = galaxy.Id, map = galaxy.Map.State.Map, birthEntityId = galaxy.GateId, fleetlist = DescribeFleets(galaxy),
        slots = DescribeSlots(player.AccountId),
    };

    protected override void Prepare()
    {
        Record.BornId = birthplace;
        Record.OpenAreas.Add(Chart.Galaxies.First(static galaxy => galaxy.Id == birthplace).areaId);
    }

    protected override void SetUpGalaxies()
    {
        var home = Find(LegionContent.Of.gveHome);
        home.Map.State.Fleets.RemoveAll(static fleet => fleet.IsGarrison);
        home.Take(LegionContent.Of.own);
    }

    protected override void UpdateWar() => UpdateAttacks();

    protected override void Lose(LegionGalaxy galaxy)
    {
        Record.IsLastStand = !Galaxies.Any(IsOwn);
        if (Record.BornId == galaxy.Id)
        {
            MoveBirthplace(birthplace);
        }
    }

    protected override void LoseAll()
    {
        if (Record.IsLastStand)
        {
            End(LegionVerdict.Defeat, AwardsOf(LegionContent.Of.defeat));
        }
    }

    protected override void Win(LegionGalaxy galaxy)
    {
        if (!galaxy.Row.IsCapital)
        {
            return;
        }

        var roads = Galaxies.Where(other => other.Row.areaId == galaxy.Row.areaId)
            .SelectMany(static other => other.Row.connectGalaxyList).ToHashSet();
        OpenAreas(Galaxies.Where(other => roads.Contains(other.Id)).Select(static other => other.Row.areaId));
        if (Galaxies.All(static other => !other.Row.IsCapital || other.Owner is not null))
        {
            End(LegionVerdict.Victory, AwardsOf(LegionContent.Of.victory));
        }
    }

    protected override (int ProtoId, byte[] Body) BigMapMessage(List<UpdateStellers> stellars, List<UpdateFleets> fleets) =>
        CreateMessage(
            ProtoIdDefine.LEGION_GVE_UPDATE_BIG_MAP_PUSH, new S2CLDBigMapUpdate { stellars = stellars, fleets = fleets });

    protected override (int ProtoId, byte[] Body) GalaxyMessage(
        int galaxyId, List<UpdateFleets> fleets, List<UpdateMapElements> elements) => CreateMessage(
            ProtoIdDefine.LEGION_GVE_UPDATE_FLEETS,
            new S2CLDDungeonUpdate { stellarId = galaxyId, fleets = fleets, mapElements = elements });

    protected override (int ProtoId, byte[] Body) FightEndMessage(FightShowInfo show) =>
        CreateMessage(ProtoIdDefine.LEGION_GVE_FIGHT_END, new S2CLDFightEnd { logId = show.fightLogId, showInfo = show });

    protected override (int ProtoId, byte[] Body) BirthplaceMessage(int galaxyId) =>
        CreateMessage(ProtoIdDefine.LEGION_GVE_SET_BORN_STELLAR, new S2CLDSetBornStellar { stellarId = galaxyId });

    protected override (int ProtoId, byte[] Body) RewardsMessage(int fleetId, List<AwardItem> awards, int devote) =>
        CreateMessage(
            ProtoIdDefine.LEGION_GVE_FLOAT_REWARDS,
            new S2CLDFloatRewards { fleetEntityId = fleetId, awards = awards, devote = devote });

    protected override void PushBegin(Player player) =>
        player.Push(ProtoIdDefine.LEGION_GVE_START, new S2CLDStart { mapInfo = Describe(player) });

    protected override void PushMap(Player player) =>
        player.Push(ProtoIdDefine.LEGION_GVE_BIG_MAP_INFO, Describe(player));

    protected override void PushGalaxy(Player player, LegionGalaxy galaxy) =>
        player.Push(ProtoIdDefine.LEGION_GVE_INNER_MAP_INFO, Describe(player, galaxy));

    public override void PushEnd(Player player, LegionPay? pay) => player.Push(
        ProtoIdDefine.LEGION_GVE_DUNGEON_OVER, new S2CLDDungeonOver
        {
            beginTimestamp = pay?.Settled.beginTimestamp ?? Record.BeginTime,
            endTimeStamp = pay?.Settled.endTimeStamp ?? Second, isParticipate = pay is not null,
        });
}
