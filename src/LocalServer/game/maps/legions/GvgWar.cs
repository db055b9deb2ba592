/*
 * Supplies the rules and messages of a timed war in which both sides own galaxies from the start
 * and all areas are open. SetStartAreas must run before SetUpGalaxies, because the order in which
 * it fills State.OpenAreas decides which half belongs to the players. After that, captures and
 * losses can end the war at once, and UpdateWar ends it by counting capitals when the time is up.
 * These endings all pass through the private EndWar, which picks and scales the rewards.
 */
using PB;

namespace FleetClient.LocalServer;

/// <summary>
/// War against an NPC legion (GvG), which holds half of the map, tries to recapture lost galaxies and attacks the players'
/// own. It ends when one side holds all capitals, or when the time is up.
/// </summary>
internal sealed class GvgWar(GameServer server) : LegionWar(server, "Gvg")
{
    private static readonly LegionContent content = LegionContent.Instance;

    /// <summary>The capital where players' fleets start at first. The enemy attacks it last.</summary>
    private int Home => Chart.Galaxies.First(static galaxy => galaxy.IsCapital).Id;

    /// <summary>Areas that the players own from the start.</summary>
    private IEnumerable<int> OwnAreas => State.OpenAreas.Take(State.OpenAreas.Count / 2);

    protected override LegionIntro? Enemy => content.foe;

    /// <summary>
    /// The same time also sets the delay that OnFortressCaptured notes for a captured galaxy.
    /// </summary>
    protected override int RaidInterval => content.avengeTime;

    /// <summary>
    /// The braces after birthGateId add the gate to the list that the message already has; they do
    /// not assign a new one.
    /// </summary>
    public S2CLegionGvgEnter CreateBigMapInfo(Player player) => new()
    {
        map = CreateGalaxyMap(), stage = LGStage.ONE, startTime = State.BeginTime, endTime = State.EndTime,
        bornStellarId = State.BornId, birthGateId = { GetOpenGalaxy(State.BornId).GateId }, slots =
            GetFleetSlots(player.AccountId),
    };

    public S2CLegionGvgInnerMapInfo CreateGalaxyInfo(Player player, LegionGalaxy galaxy) => new()
    {
        stellarId = galaxy.Id, map = galaxy.Map.State.Map, birthGateId = galaxy.GateId, fleets = GetFleetRecords(galaxy),
        slots = GetFleetSlots(player.AccountId),
    };

    protected override void SetStartAreas()
    {
        State.BornId = Home;
        // Needs State.BeginTime to be set already.
        State.EndTime = State.BeginTime + content.gvgTime;
        // The order matters, because OwnAreas takes the first half of this list. Areas 3, 3, 1, 2,
        // 4 in the chart become 3, 1, 2, 4, and the players own 3 and 1. With an odd number the
        // enemy gets the extra area. Sorting the list or adding areas later would change who owns
        // what.
        State.OpenAreas.AddRange(Chart.Galaxies.Select(static galaxy => galaxy.areaId).Distinct());
    }

    protected override void SetUpGalaxies()
    {
        var ownAreas = OwnAreas.ToList();
        // Own galaxies lose their garrison before they change hands, while the enemy's keep theirs
        // and are marked as changed.
        foreach (var galaxy in Galaxies)
        {
            if (ownAreas.Contains(galaxy.Row.areaId))
            {
                galaxy.Map.State.Fleets.RemoveAll(static fleet => fleet.IsGarrison);
                galaxy.SetOwner(content.own);
            }
            else
            {
                (galaxy.Owner, galaxy.IsChanged) = (content.foe, true);
            }
        }
    }

    protected override void OnFortressCaptured(LegionGalaxy galaxy)
    {
        // A capture at second 1000 with an avengeTime of 600 notes 1600. This also happens for
        // galaxies in the players' own areas, for which ShouldRecapture returns false.
        State.Lost[galaxy.Id] = Second + content.avengeTime;
        // Has to ask IsOwn, as the enemy legion is an owner too and a mere check for null would
        // count its capitals.
        if (Galaxies.All(static other => !other.Row.IsCapital || IsOwn(other)))
        {
            EndWar(LegionWarResult.Victory);
        }
    }

    protected override void UpdateWar()
    {
        // From the end time on, UpdateAttacks is no longer called, so the war only waits for its
        // open fights.
        if (Second >= State.EndTime)
        {
            if (Galaxies.Any(static galaxy => galaxy.Map.HasUndecidedFights))
            {
                return; // the last fights may decide the war
            }

            // Must come before the count, because these results can still change the owner of a
            // capital. They can even end the war through OnFortressCaptured or OnFortressLost, so
            // IsOver is checked again to avoid ending it twice.
            ApplyShownFights();
            if (!IsOver)
            {
                var capitals = Galaxies.Where(static galaxy => galaxy.Row.IsCapital).ToLookup(IsOwn);
                // Turns the difference into a verdict: 3 capitals against 2 gives 1 + 1 = 2, a tie
                // gives 1, and fewer gives 0. The values of LegionWarResult must therefore run
                // from defeat through draw to victory. A side without capitals counts as 0, since
                // a lookup returns an empty group for a missing key.
                EndWar((LegionWarResult)(Math.Sign(capitals[true].Count() - capitals[false].Count()) + 1));
            }

            return;
        }

        UpdateAttacks();
    }

    protected override bool ShouldRecapture(LegionGalaxy galaxy) => !OwnAreas.Contains(galaxy.Row.areaId);

    /// <summary>
    /// Compares with the fixed Home, not with State.BornId, so a moved birthplace does not change
    /// the order of raids.
    /// </summary>
    protected override bool IsRaidedLast(LegionGalaxy galaxy) => galaxy.Id == Home;

    protected override void OnFortressLost(LegionGalaxy galaxy)
    {
        // Without a capital the war is lost, even if the players still hold other galaxies.
        if (Galaxies.FirstOrDefault(static other => other.Row.IsCapital && IsOwn(other)) is not { } capital)
        {
            EndWar(LegionWarResult.Defeat);
        }
        else if (State.BornId == galaxy.Id)
        {
            // Unlike in the GvE war, the new birthplace is a capital that the players hold now.
            MoveBirthplace(capital.Id);
        }
    }

    /// <summary>Ends the war. A draw pays half as much as a victory.</summary>
    private void EndWar(LegionWarResult verdict)
    {
        // A draw starts from the victory rewards, and the next line halves each number, such as
        // 100 to 50.
        var rewards = GetRewards(verdict == LegionWarResult.Defeat ? content.defeat : content.victory);
        rewards.ForEach(award => award.num /= verdict == LegionWarResult.Draw ? 2 : 1);
        // Two arguments select the inherited overload, so this does not call itself.
        EndWar(verdict, rewards);
    }

    /// <summary>
    /// This class never calls OpenAreas, so the areas are handed to each viewer here.
    /// </summary>
    protected override void PrepareBigMap(LegionWarViewer watcher) => watcher.NewAreas.UnionWith(State.OpenAreas);

    protected override (int ProtoId, byte[] Body) CreateBigMapMessage(List<UpdateStellers> stellars, List<UpdateFleets> fleets) =>
        CreateMessage(
            ProtoIdDefine.LEGION_GVG_UPDATE_BIG_MAP, new S2CLegionGvgUpdateBigMap { stellars = stellars, fleets = fleets });

    protected override (int ProtoId, byte[] Body) CreateGalaxyMessage(
        int galaxyId, List<UpdateFleets> fleets, List<UpdateMapElements> elements) => CreateMessage(
            ProtoIdDefine.LEGION_GVG_UPDATE_STELLAR,
            new S2CLegionGvgUpdateStellar { stellarId = galaxyId, fleets = fleets, mapElements = elements });

    /// <summary>For flights, the client's inner maps only handle the message of the GvE war.</summary>
    protected override (int ProtoId, byte[] Body)? CreateFightMessage(UpdateFleets change) =>
        change.type != MapUpdateType.MOVE_BEGIN
        ? base.CreateFightMessage(change) : CreateMessage(ProtoIdDefine.LEGION_GVE_MOVE_FLEET, new S2CLDMoveFleet
        {
            fleetEntityId = change.fleets[0].entityId, task = change.fleets[0].moveTask,
        });

    protected override (int ProtoId, byte[] Body) CreateFightEndMessage(FightShowInfo showInfo) =>
        CreateMessage(
            ProtoIdDefine.LEGION_GVG_FIGHT_END, new S2CLegionGvgFightEnd { logId = showInfo.fightLogId, showInfo = showInfo });

    protected override (int ProtoId, byte[] Body) CreateBirthplaceMessage(int galaxyId) =>
        CreateMessage(ProtoIdDefine.LEGION_GVG_SET_BORN_STELLAR, new S2CLegionGvgSetBornStellar { stellarId = galaxyId });

    protected override (int ProtoId, byte[] Body) CreateRewardsMessage(int fleetId, List<AwardItem> awards, int contribution) =>
        CreateMessage(
            ProtoIdDefine.LEGION_GVG_FLOAT_REWARDS,
            new S2CLegionGvgFloatRewards { fleetEntityId = fleetId, awards = awards, devote = contribution });

    /// <summary>
    /// Sends only the stage and times; the map itself goes out with PushBigMap.
    /// </summary>
    protected override void PushBegin(Player player) => player.Push(ProtoIdDefine.LEGION_GVG_START, new S2CLegionGvgStart
    {
        stage = LGStage.ONE, startTime = State.BeginTime, endTime = State.EndTime,
    });

    protected override void PushBigMap(Player player) => player.Push(ProtoIdDefine.LEGION_GVG_ENTER, CreateBigMapInfo(player));

    protected override void PushGalaxy(Player player, LegionGalaxy galaxy) =>
        player.Push(ProtoIdDefine.LEGION_GVG_INNER_MAP_INFO, CreateGalaxyInfo(player, galaxy));

    /// <summary>
    /// The reward is not used, so the message is the same for those who took part and those who did
    /// not.
    /// </summary>
    public override void PushEnd(Player player, LegionReward? reward) =>
        player.Push(ProtoIdDefine.LEGION_GVG_END, new S2CLegionGvgEnd { stage = LGStage.ONE });
}
