/*
 * Supplies the rules and messages that set the war against NPCs apart from the other wars built on
 * LegionWar. SetStartAreas chooses the birthplace and opens a single area, and SetUpGalaxies then
 * hands the players one galaxy to start from. Each captured capital opens further areas or
 * completes the victory. Defeat takes two steps that share State.IsLastStand: OnFortressLost sets
 * it, and OnAllGalaxiesLost acts on it. The remaining methods wrap the state in the protocol
 * messages of this kind of war.
 */
using PB;

namespace FleetClient.LocalServer;

/// <summary>
/// War against NPCs (GvE). Capturing the capital of an area opens the areas that its roads lead to. The war is won when
/// the players hold all capitals, and lost when they hold no galaxy at the time of the enemy's next raid.
/// </summary>
internal sealed class GveWar(GameServer server) : LegionWar(server, "Gve")
{
    /// <summary>
    /// Read once, when the type is initialised. It is both the first birthplace and the one to fall
    /// back on when another is lost.
    /// </summary>
    private static readonly int birthplaceId = MapTables.Setting(178);

    protected override int RaidInterval => LegionContent.Instance.gveRaidTime;

    /// <summary>
    /// After the end, the message carries none of the fields set here. A player without an entry in
    /// the war gets a contribution of 0, but still sees the sum for the whole legion.
    /// </summary>
    public S2CLDGetBigMapInfo CreateBigMapInfo(Player player) => IsOver ? new S2CLDGetBigMapInfo() : new S2CLDGetBigMapInfo
    {
        map = CreateGalaxyMap(), createTime = State.BeginTime, openNow = true, bornStellarId = State.BornId,
        birthGateEntityId = GetOpenGalaxy(State.BornId).GateId, slots = GetFleetSlots(player.AccountId),
        openedAreaIds = GetKnownAreas(player), devote = FindPlayer(player.AccountId)?.Devote ?? 0,
        legionDevote = State.Players.Sum(static player => player.Devote),
        occupyFortressStellarId =
        [
            .. Galaxies.Where(static galaxy => galaxy.Owner is not null).Select(static galaxy => galaxy.Id),
        ],
    };

    public S2CLDGetInnerMapInfo CreateGalaxyInfo(Player player, LegionGalaxy galaxy) => new()
    {
        stellarId = galaxy.Id, map = galaxy.Map.State.Map, birthEntityId = galaxy.GateId, fleetlist = GetFleetRecords(galaxy),
        slots = GetFleetSlots(player.AccountId),
    };

    protected override void SetStartAreas()
    {
        State.BornId = birthplaceId;
        // First throws if the chart lacks the birthplace, so the setting must name a galaxy on it.
        State.OpenAreas.Add(Chart.Galaxies.First(static galaxy => galaxy.Id == birthplaceId).areaId);
    }

    protected override void SetUpGalaxies()
    {
        // Looked up by gveHome, not by birthplaceId, so changing one setting does not move the
        // other.
        var homeGalaxy = GetOpenGalaxy(LegionContent.Instance.gveHome);
        homeGalaxy.Map.State.Fleets.RemoveAll(static fleet => fleet.IsGarrison);
        homeGalaxy.SetOwner(LegionContent.Instance.own);
    }

    /// <summary>
    /// With no end time to check, this class ends the war only from OnFortressCaptured and
    /// OnAllGalaxiesLost.
    /// </summary>
    protected override void UpdateWar() => UpdateAttacks();

    protected override void OnFortressLost(LegionGalaxy galaxy)
    {
        // Counts on the lost galaxy no longer being the players' own by now; otherwise Any would
        // still find it and the flag would stay false.
        State.IsLastStand = !Galaxies.Any(IsOwn);
        if (State.BornId == galaxy.Id)
        {
            // Goes back to the fixed birthplace without asking who holds it.
            MoveBirthplace(birthplaceId);
        }
    }

    protected override void OnAllGalaxiesLost()
    {
        // Decided by the flag from the last loss, not by a new count of galaxies.
        if (State.IsLastStand)
        {
            EndWar(LegionWarResult.Defeat, GetRewards(LegionContent.Instance.defeat));
        }
    }

    protected override void OnFortressCaptured(LegionGalaxy galaxy)
    {
        if (!galaxy.Row.IsCapital)
        {
            return;
        }

        // Takes the roads of all galaxies in the area, not just those of the capital. If galaxy 11
        // of area 1 leads to galaxy 20 of area 2, capturing the capital of area 1 opens area 2.
        // Roads within the area can put area 1 itself in the list, and an area can occur more than
        // once.
        var connectedIds = Galaxies.Where(other => other.Row.areaId == galaxy.Row.areaId)
            .SelectMany(static other => other.Row.connectGalaxyList).ToHashSet();
        OpenAreas(Galaxies.Where(other => connectedIds.Contains(other.Id)).Select(static other => other.Row.areaId));
        // Any owner counts as the players here, because the enemy's galaxies have none in this
        // war.
        if (Galaxies.All(static other => !other.Row.IsCapital || other.Owner is not null))
        {
            EndWar(LegionWarResult.Victory, GetRewards(LegionContent.Instance.victory));
        }
    }

    protected override (int ProtoId, byte[] Body) CreateBigMapMessage(List<UpdateStellers> stellars, List<UpdateFleets> fleets) =>
        CreateMessage(
            ProtoIdDefine.LEGION_GVE_UPDATE_BIG_MAP_PUSH, new S2CLDBigMapUpdate { stellars = stellars, fleets = fleets });

    protected override (int ProtoId, byte[] Body) CreateGalaxyMessage(
        int galaxyId, List<UpdateFleets> fleets, List<UpdateMapElements> elements) => CreateMessage(
            ProtoIdDefine.LEGION_GVE_UPDATE_FLEETS,
            new S2CLDDungeonUpdate { stellarId = galaxyId, fleets = fleets, mapElements = elements });

    protected override (int ProtoId, byte[] Body) CreateFightEndMessage(FightShowInfo showInfo) =>
        CreateMessage(ProtoIdDefine.LEGION_GVE_FIGHT_END, new S2CLDFightEnd { logId = showInfo.fightLogId, showInfo = showInfo });

    protected override (int ProtoId, byte[] Body) CreateBirthplaceMessage(int galaxyId) =>
        CreateMessage(ProtoIdDefine.LEGION_GVE_SET_BORN_STELLAR, new S2CLDSetBornStellar { stellarId = galaxyId });

    protected override (int ProtoId, byte[] Body) CreateRewardsMessage(int fleetId, List<AwardItem> awards, int contribution) =>
        CreateMessage(
            ProtoIdDefine.LEGION_GVE_FLOAT_REWARDS,
            new S2CLDFloatRewards { fleetEntityId = fleetId, awards = awards, devote = contribution });

    protected override void PushBegin(Player player) =>
        player.Push(ProtoIdDefine.LEGION_GVE_START, new S2CLDStart { mapInfo = CreateBigMapInfo(player) });

    protected override void PushBigMap(Player player) =>
        player.Push(ProtoIdDefine.LEGION_GVE_BIG_MAP_INFO, CreateBigMapInfo(player));

    protected override void PushGalaxy(Player player, LegionGalaxy galaxy) =>
        player.Push(ProtoIdDefine.LEGION_GVE_INNER_MAP_INFO, CreateGalaxyInfo(player, galaxy));

    /// <summary>
    /// Without a reward the player counts as not having taken part, and the times come from the
    /// running state and the current second. With one, the settled times are used, so a later push
    /// still shows when the war really ended.
    /// </summary>
    public override void PushEnd(Player player, LegionReward? reward) => player.Push(
        ProtoIdDefine.LEGION_GVE_DUNGEON_OVER, new S2CLDDungeonOver
        {
            beginTimestamp = reward?.Settled.beginTimestamp ?? State.BeginTime,
            endTimeStamp = reward?.Settled.endTimeStamp ?? Second, isParticipate = reward is not null,
        });
}
