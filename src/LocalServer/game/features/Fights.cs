using FleetClient.LocalServer.Recording;
using PB;

namespace FleetClient.LocalServer;

/// <summary>
/// Starts battles, which run in the client, and handles their results. An unfinished battle is resumed at the next login,
/// unless the server was restarted.
/// </summary>
internal sealed class Fights : IGameFeature
{
    private const int Victory = 1;

    /// <summary>Divisor for the rewards of a mission that is won again.</summary>
    private const int RepeatDivisor = 3;

    private static readonly List<MissionRow> missionRows = ServerContent.Read<List<MissionRow>>("Missions");
    private static readonly List<ChallengeRow> challenges = ServerContent.Read<List<ChallengeRow>>("Challenges");

    /// <summary>Ids of all missions, in the order in which they are played.</summary>
    public static IEnumerable<int> Order => missionRows.Select(static mission => mission.missionId);

    /// <summary>Level of the enemies in a battle. 1 for battles that aren't missions.</summary>
    public static int GetEnemyLevel(int battleId) => missionRows.Find(row => row.missionId == battleId)?.enemyLevel ?? 1;

    /// <summary>Battles in progress, by account id because they outlast sessions.</summary>
    private readonly Dictionary<long, S2CFightEnter> currentFights = [];

    public void RegisterHandlers(GameServer server)
    {
        server.AddLoginHandler(static (player, login) =>
        {
            login.galaxyMission = player.GetData<S2CGalaxyUpdateMissions>().missionInfo;

            // Old accounts may have won missions before these led to the present next one.
            foreach (var mission in missionRows.Where(row => login.galaxyMission.Exists(info =>
                info.missionId == row.missionId && info.state == (int)GalaxyMissionState.GMS_Done)))
            {
                UnlockNextMission(login.galaxyMission, mission);
            }
        });
        server.HandleRequest<C2SFightEnter, S2CFightEnter>(
            ProtoIdDefine.FIGHT_ENTER,
            (player, request) => request.fightType switch
            {
                FightType.DeviceShow => FightBuilder.BuildDemonstration(player, request.deviceId),
                FightType.Test => StartTestFlight(player, request),
                FightType.Arena when server.Matches.Find(player) is { } match =>
                    match.EnterBattle(player, server.Kcp.Host, server.Kcp.Port),
                _ => StartFight(player, request),
            });
        server.HandleRequest<C2SFightOver, S2CFightOver>(ProtoIdDefine.FIGHT_OVER, (player, result) =>
        {
            if (server.Matches.Find(player) is not { } match)
            {
                return EndFight(player, result);
            }

            match.GiveUp(player);
            return null;
        });
        server.HandleRequest<C2SInitialized, S2CInitialized>(ProtoIdDefine.LOGIN_INITIALIZED, (player, _) =>
        {
            if (server.Matches.Find(player) is { IsOver: false } match)
            {
                match.SendOpponent(player);
                return new S2CInitialized { fightReenterData = match.EnterBattle(player, server.Kcp.Host, server.Kcp.Port) };
            }

            if (Arena.SettleAbandonedFight(player))
            {
                currentFights.Remove(player.AccountId);
            }

            if (server.ResumedBattleId is { } battleId && !currentFights.ContainsKey(player.AccountId))
            {
                currentFights[player.AccountId] = FightBuilder.Build(player, new C2SFightEnter { battleId = battleId });
            }

            return new S2CInitialized { fightReenterData = currentFights.GetValueOrDefault(player.AccountId) };
        });
    }

    private S2CFightEnter StartFight(Player player, C2SFightEnter request)
    {
        var level = request.fightType == FightType.UltraChallenge ? FindChallenge(player, request.battleId).level : 0;
        var fight = currentFights[player.AccountId] = FightBuilder.Build(player, request, level);
        fight.eventLevel = level;
        if (fight.fightType == FightType.Arena)
        {
            Arena.SetFighting(player, isFighting: true);
        }

        return fight;
    }

    /// <summary>The next stronger enemies for a mission that the player has won. After the strongest ones, these again.</summary>
    private static ChallengeRow FindChallenge(Player player, int missionId)
    {
        var mission = player.GetData<S2CGalaxyUpdateMissions>().missionInfo.Find(info => info.missionId == missionId);
        var challenge = challenges.Find(row => row.level > mission?.view) ?? challenges[^1];
        return mission?.state == (int)GalaxyMissionState.GMS_Done && player.GetData<RoleInfo>().level >= challenge.commander
            ? challenge : throw new RequestRejectedException("您还不能挑战这里更强的敌人。");
    }

    /// <summary>
    /// Starts a test flight. Its result comes like that of any battle, so the battle in progress is removed first:
    /// otherwise the result would count for it.
    /// </summary>
    private S2CFightEnter StartTestFlight(Player player, C2SFightEnter request)
    {
        var testFlight = FightBuilder.BuildTestFlight(player, request);
        currentFights.Remove(player.AccountId);
        return testFlight;
    }

    private S2CFightOver EndFight(Player player, C2SFightOver result)
    {
        var fight = currentFights.GetValueOrDefault(player.AccountId);
        var reply = new S2CFightOver
        {
            winner = result.winner,
            useTime = result.useTime,
            lastMissionType = result.lastMissionType,
            endCameraTargetEI = result.endCameraTargetEI,
            shipEndData = fight is null ? result.shipEndData : CreateShipResults(fight, result.shipEndData),
            fightPlayer = fight?.player ?? [],
        };
        if (fight is not null)
        {
            Tasks.CountAction(player, ProtoIdDefine.FIGHT_OVER);
        }

        if (fight is not null && result.winner == Victory)
        {
            reply.awardItem = FinishMission(player, fight.battleId, fight.eventLevel);
            if (fight.fightType == FightType.Multiverse)
            {
                GiveNewestMissionExp(player);
                Tasks.CountAction(player, ProtoIdDefine.MULTIVERSE_FINISH_SETTLE);
            }

            if (fight.fightType is FightType.Multiverse or FightType.Arena)
            {
                reply.awardItem = GiveNewestMissionAward(player);
            }
        }

        if (fight is { eventId: > 0 })
        {
            reply.star = CountStars(fight, reply.shipEndData);
            reply.awardItem = GiveStarAward(player, reply.star);
        }

        if (fight?.fightType == FightType.Arena)
        {
            reply.arenaData = Arena.UpdateScore(player, (BattleResultTypeEnum)result.winner);
        }

        player.RunAfterSave(() => currentFights.Remove(player.AccountId)); // if saving fails, the client reports the result again
        return reply;
    }

    /// <summary>Stars for the damage to the boss. A boss that is missing from the report was destroyed.</summary>
    private static int CountStars(S2CFightEnter fight, List<ShipEndData> ships)
    {
        var bossId = fight.ship.Find(static ship => ship.isBoos)?.@base?.entityId;
        return Stars.GetStarCount(
            ships.Find(ship => ship.entityId == bossId) is { maxHp: > 0 } report ? (float)report.curHp / report.maxHp : 0f);
    }

    /// <summary>
    /// Pays for each star after the first, which is free. The amount is the one in the battle's description.
    /// </summary>
    private static List<AwardItem> GiveStarAward(Player player, int stars)
    {
        const int AlloyId = 4010001;
        const int AlloyPerStar = 300;
        List<AwardItem> award = stars > 1 ? [new() { id = AlloyId, num = (stars - 1) * AlloyPerStar }] : [];
        Bag.GiveCurrency(player, award);
        return award;
    }

    /// <summary>
    /// Results of all ships, with their owners. Adds players' destroyed ships, which the client's report no longer contains.
    /// </summary>
    public static List<ShipEndData> CreateShipResults(S2CFightEnter fight, List<ShipEndData> reported) =>
    [
        .. from ship in fight.ship
           let fightObject = ship.@base!
           let report = reported.Find(ship => ship.entityId == fightObject.entityId)
           where report is not null || fightObject.ownerId != 0
           select FillShipData(report ?? new ShipEndData { entityId = fightObject.entityId }, ship),
    ];

    /// <summary>The result of a fight between two players, from the point of view of one of them.</summary>
    /// <param name="result">From the first player's point of view.</param>
    public static S2CFightOver CreateResultFor(long playerId, bool isFirst, S2CFightOver result)
    {
        var winner = (BattleResultTypeEnum)result.winner switch
        {
            BattleResultTypeEnum.Victory when !isFirst => BattleResultTypeEnum.Failure,
            BattleResultTypeEnum.Failure when !isFirst => BattleResultTypeEnum.Victory,
            var unchanged => unchanged,
        };
        return new S2CFightOver
        {
            winner = (int)winner, useTime = result.useTime,
            lastMissionType = winner != BattleResultTypeEnum.Victory && result.lastMissionType == (int)MissionType.MT_KillAll
                ? (int)FindDefeatReason(result.shipEndData, playerId) : result.lastMissionType,
            endCameraTargetEI = result.endCameraTargetEI, shipEndData = result.shipEndData, fightPlayer = result.fightPlayer,
        };
    }

    /// <summary>Reason for a defeat, from the loser's point of view.</summary>
    private static MissionType FindDefeatReason(List<ShipEndData> ships, long playerId) =>
        ships.Exists(ship => ship.ownerId == playerId && ship.curHp > 0) ? MissionType.MT_None : MissionType.MT_PlayerAllDead;

    private static ShipEndData FillShipData(ShipEndData report, FightShip ship)
    {
        (report.ownerId, report.uid, report.defineId) = (ship.@base!.ownerId, ship.uid, ship.@base.defineId);
        (report.level, report.name, report.campId) = (ship.level, ship.name, ship.@base.campId);
        return report;
    }

    /// <summary>Awards the experience of the newest open mission. For victories outside of missions.</summary>
    public static void GiveNewestMissionExp(Player player) => Upgrades.AddExperience(player, FindNewestMission(player)?.exp ?? 0);

    /// <summary>
    /// Pays as much as for a repeated victory in the newest open mission. For victories outside of missions.
    /// </summary>
    public static List<AwardItem> GiveNewestMissionAward(Player player)
    {
        var award = FindNewestMission(player)?.award.ConvertAll(
            static item => new AwardItem { id = item.id, num = item.num / RepeatDivisor });
        Bag.GiveCurrency(player, award ?? []);
        return award ?? [];
    }

    private static MissionRow? FindNewestMission(Player player)
    {
        var missions = player.GetData<S2CGalaxyUpdateMissions>().missionInfo;
        return missionRows.FindLast(row => missions.Exists(info => info.missionId == row.missionId));
    }

    /// <summary>Gives a player all ships and devices that the missions before this one award.</summary>
    public static void GiveMissedAwards(Player player, int missionId)
    {
        foreach (var mission in missionRows.TakeWhile(mission => mission.missionId != missionId))
        {
            Prizes.GiveMissionPrizes(player, mission.missionId);
        }
    }

    /// <summary>
    /// Pays for a mission and opens the next one. Winning it again pays less and opens nothing, but the first victory over
    /// stronger enemies is paid in full.
    /// </summary>
    /// <param name="level">Level of the stronger enemies; 0 for those of the mission.</param>
    private static List<AwardItem> FinishMission(Player player, int missionId, int level)
    {
        const int DoneState = (int)GalaxyMissionState.GMS_Done;
        var missions = player.GetData<S2CGalaxyUpdateMissions>().missionInfo;
        if (missionRows.Find(row => row.missionId == missionId) is not { } mission)
        {
            return [];
        }

        var missionInfo = missions.Find(info => info.missionId == missionId);
        var isRepeated = level > 0 ? missionInfo?.view >= level : missionInfo?.state == DoneState;
        var percent = challenges.Find(row => row.level == level)?.percent ?? 100;
        int ScaleReward(int amount) => amount * percent / 100 / (isRepeated ? RepeatDivisor : 1);
        var award = mission.award.ConvertAll(item => new AwardItem { id = item.id, num = ScaleReward(item.num) });
        Bag.GiveCurrency(player, award);
        Upgrades.AddExperience(player, ScaleReward(mission.exp));
        if (missionInfo is { state: not DoneState })
        {
            missionInfo.state = DoneState;
            Chat.CommentOnMission(player, missionId);
            var update = new S2CGalaxyUpdateMissions { missionInfo = { missionInfo } };
            if (UnlockNextMission(missions, mission))
            {
                update.missionInfo.Add(missions[^1]);
            }

            player.PushAfterSave(ProtoIdDefine.GALAXY_UPDATE_MISSIONS, update);
        }
        else if (missionInfo?.view < level)
        {
            missionInfo.view = level;
            player.PushAfterSave(
                ProtoIdDefine.GALAXY_UPDATE_MISSIONS, new S2CGalaxyUpdateMissions { missionInfo = { missionInfo } });
        }

        return award;
    }

    /// <returns>False if there is no next mission, or if it is open already.</returns>
    private static bool UnlockNextMission(List<GalaxyMissionInfo> missions, MissionRow mission)
    {
        var isNew = mission.next != 0 && !missions.Exists(info => info.missionId == mission.next);
        if (isNew)
        {
            missions.Add(new GalaxyMissionInfo { missionId = mission.next });
        }

        return isNew;
    }

    private sealed record MissionRow(int missionId, int next, int exp, List<AwardItem> award, int enemyLevel = 1);

    /// <param name="level">Level of all enemies.</param>
    /// <param name="commander">Level that the player needs.</param>
    /// <param name="percent">Reward, compared with the mission's first victory.</param>
    private sealed record ChallengeRow(int level, int commander, int percent);
}
