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
    private const int Again = 3;

    private static readonly List<MissionRow> missionRows = ServerContent.Read<List<MissionRow>>("Missions");
    private static readonly List<ChallengeRow> challenges = ServerContent.Read<List<ChallengeRow>>("Challenges");

    /// <summary>Ids of all missions, in the order in which they are played.</summary>
    public static IEnumerable<int> Order => missionRows.Select(static mission => mission.missionId);

    /// <summary>Battles in progress, by account id because they outlast sessions.</summary>
    private readonly Dictionary<long, S2CFightEnter> underWay = [];

    public void Join(GameServer server)
    {
        server.AtLogin(static (player, login) =>
        {
            login.galaxyMission = player.Own<S2CGalaxyUpdateMissions>().missionInfo;

            // Old accounts may have won missions before these led to the present next one.
            foreach (var mission in missionRows.Where(row => login.galaxyMission.Exists(info =>
                info.missionId == row.missionId && info.state == (int)GalaxyMissionState.GMS_Done)))
            {
                OpenNext(login.galaxyMission, mission);
            }
        });
        server.Answer<C2SFightEnter, S2CFightEnter>(
            ProtoIdDefine.FIGHT_ENTER,
            (player, request) => request.fightType switch
            {
                FightType.DeviceShow => FightBuilder.BuildShow(player, request.deviceId),
                FightType.Test => BeginTrial(player, request),
                FightType.Arena when server.Matches.Find(player) is { } match =>
                    match.Enter(player, server.Kcp.Host, server.Kcp.Port),
                _ => Begin(player, request),
            });
        server.Answer<C2SFightOver, S2CFightOver>(ProtoIdDefine.FIGHT_OVER, (player, result) =>
        {
            if (server.Matches.Find(player) is not { } match)
            {
                return End(player, result);
            }

            match.GiveUp(player);
            return null;
        });
        server.Answer<C2SInitialized, S2CInitialized>(ProtoIdDefine.LOGIN_INITIALIZED, (player, _) =>
        {
            if (server.Matches.Find(player) is { IsOver: false } match)
            {
                match.Introduce(player);
                return new S2CInitialized { fightReenterData = match.Enter(player, server.Kcp.Host, server.Kcp.Port) };
            }

            if (Arena.SettleLeft(player))
            {
                underWay.Remove(player.AccountId);
            }

            if (server.ResumedBattle is { } battleId && !underWay.ContainsKey(player.AccountId))
            {
                underWay[player.AccountId] = FightBuilder.Build(player, new C2SFightEnter { battleId = battleId });
            }

            return new S2CInitialized { fightReenterData = underWay.GetValueOrDefault(player.AccountId) };
        });
    }

    private S2CFightEnter Begin(Player player, C2SFightEnter request)
    {
        var level = request.fightType == FightType.UltraChallenge ? FindChallenge(player, request.battleId).level : 0;
        var fight = underWay[player.AccountId] = FightBuilder.Build(player, request, Math.Max(1, level));
        fight.eventLevel = level;
        if (fight.fightType == FightType.Arena)
        {
            Arena.Note(player, isFighting: true);
        }

        return fight;
    }

    /// <summary>The next stronger enemies for a mission that the player has won. After the strongest ones, these again.</summary>
    private static ChallengeRow FindChallenge(Player player, int missionId)
    {
        var mission = player.Own<S2CGalaxyUpdateMissions>().missionInfo.Find(info => info.missionId == missionId);
        var challenge = challenges.Find(row => row.level > mission?.view) ?? challenges[^1];
        return mission?.state == (int)GalaxyMissionState.GMS_Done && player.Own<RoleInfo>().level >= challenge.commander
            ? challenge : throw new RequestRejectedException("您还不能挑战这里更强的敌人。");
    }

    /// <summary>
    /// Starts a test flight. Its result comes like that of any battle, so the battle in progress is removed first:
    /// otherwise the result would count for it.
    /// </summary>
    private S2CFightEnter BeginTrial(Player player, C2SFightEnter request)
    {
        var trial = FightBuilder.BuildTestFlight(player, request);
        underWay.Remove(player.AccountId);
        return trial;
    }

    private S2CFightOver End(Player player, C2SFightOver result)
    {
        var fight = underWay.GetValueOrDefault(player.AccountId);
        var over = new S2CFightOver
        {
            winner = result.winner,
            useTime = result.useTime,
            lastMissionType = result.lastMissionType,
            endCameraTargetEI = result.endCameraTargetEI,
            shipEndData = fight is null ? result.shipEndData : Describe(fight, result.shipEndData),
            fightPlayer = fight?.player ?? [],
        };
        if (fight is not null)
        {
            Tasks.Count(player, ProtoIdDefine.FIGHT_OVER);
        }

        if (fight is not null && result.winner == Victory)
        {
            over.awardItem = Finish(player, fight.battleId, fight.eventLevel);
            if (fight.fightType == FightType.Multiverse)
            {
                LearnAsFromNewest(player);
                Tasks.Count(player, ProtoIdDefine.MULTIVERSE_FINISH_SETTLE);
            }

            if (fight.fightType is FightType.Multiverse or FightType.Arena)
            {
                over.awardItem = PayAsFromNewest(player);
            }
        }

        if (fight is { eventId: > 0 })
        {
            over.star = CountStars(fight, over.shipEndData);
            over.awardItem = PayStars(player, over.star);
        }

        if (fight?.fightType == FightType.Arena)
        {
            over.arenaData = Arena.Settle(player, (BattleResultTypeEnum)result.winner);
        }

        player.OnceKept(() => underWay.Remove(player.AccountId)); // if saving fails, the client reports the result again
        return over;
    }

    /// <summary>Stars for the damage to the boss. A boss that is missing from the report was destroyed.</summary>
    private static int CountStars(S2CFightEnter fight, List<ShipEndData> ships)
    {
        var boss = fight.ship.Find(static ship => ship.isBoos)?.@base?.entityId;
        return Stars.Count(
            ships.Find(ship => ship.entityId == boss) is { maxHp: > 0 } deeds ? (float)deeds.curHp / deeds.maxHp : 0f);
    }

    /// <summary>
    /// Pays for each star after the first, which is free. The amount is the one in the battle's description.
    /// </summary>
    private static List<AwardItem> PayStars(Player player, int stars)
    {
        const int Alloy = 4010001;
        const int PerStar = 100;
        List<AwardItem> award = stars > 1 ? [new() { id = Alloy, num = (stars - 1) * PerStar }] : [];
        Bag.Give(player, award);
        return award;
    }

    /// <summary>
    /// Results of all ships, with their owners. Adds players' destroyed ships, which the client's report no longer contains.
    /// </summary>
    public static List<ShipEndData> Describe(S2CFightEnter fight, List<ShipEndData> known) =>
    [
        .. from ship in fight.ship
           let thing = ship.@base!
           let deeds = known.Find(one => one.entityId == thing.entityId)
           where deeds is not null || thing.ownerId != 0
           select Complete(deeds ?? new ShipEndData { entityId = thing.entityId }, ship),
    ];

    /// <summary>The result of a fight between two players, from the point of view of one of them.</summary>
    /// <param name="result">From the first player's point of view.</param>
    public static S2CFightOver SeeAs(long playerId, bool isFirst, S2CFightOver result)
    {
        var winner = (BattleResultTypeEnum)result.winner switch
        {
            BattleResultTypeEnum.Victory when !isFirst => BattleResultTypeEnum.Failure,
            BattleResultTypeEnum.Failure when !isFirst => BattleResultTypeEnum.Victory,
            var same => same,
        };
        return new S2CFightOver
        {
            winner = (int)winner, useTime = result.useTime,
            lastMissionType = winner != BattleResultTypeEnum.Victory && result.lastMissionType == (int)MissionType.MT_KillAll
                ? (int)WhyLost(result.shipEndData, playerId) : result.lastMissionType,
            endCameraTargetEI = result.endCameraTargetEI, shipEndData = result.shipEndData, fightPlayer = result.fightPlayer,
        };
    }

    /// <summary>Reason for a defeat, from the loser's point of view.</summary>
    private static MissionType WhyLost(List<ShipEndData> ships, long playerId) =>
        ships.Exists(ship => ship.ownerId == playerId && ship.curHp > 0) ? MissionType.MT_None : MissionType.MT_PlayerAllDead;

    private static ShipEndData Complete(ShipEndData deeds, FightShip ship)
    {
        (deeds.ownerId, deeds.uid, deeds.defineId) = (ship.@base!.ownerId, ship.uid, ship.@base.defineId);
        (deeds.level, deeds.name, deeds.campId) = (ship.level, ship.name, ship.@base.campId);
        return deeds;
    }

    /// <summary>Awards the experience of the newest open mission. For victories outside of missions.</summary>
    public static void LearnAsFromNewest(Player player) => Growth.Learn(player, FindNewest(player)?.exp ?? 0);

    /// <summary>
    /// Pays as much as for a repeated victory in the newest open mission. For victories outside of missions.
    /// </summary>
    public static List<AwardItem> PayAsFromNewest(Player player)
    {
        var award = FindNewest(player)?.award.ConvertAll(static item => new AwardItem { id = item.id, num = item.num / Again });
        Bag.Give(player, award ?? []);
        return award ?? [];
    }

    private static MissionRow? FindNewest(Player player)
    {
        var open = player.Own<S2CGalaxyUpdateMissions>().missionInfo;
        return missionRows.FindLast(row => open.Exists(info => info.missionId == row.missionId));
    }

    /// <summary>Gives a player all ships and devices that the missions before this one award.</summary>
    public static void GiveShipsWonBefore(Player player, int missionId)
    {
        foreach (var mission in missionRows.TakeWhile(mission => mission.missionId != missionId))
        {
            Prizes.GiveOfMission(player, mission.missionId);
        }
    }

    /// <summary>
    /// Pays for a mission and opens the next one. Winning it again pays less and opens nothing, but the first victory over
    /// stronger enemies is paid in full.
    /// </summary>
    /// <param name="level">Level of the stronger enemies; 0 for those of the mission.</param>
    private static List<AwardItem> Finish(Player player, int missionId, int level)
    {
        const int Done = (int)GalaxyMissionState.GMS_Done;
        var missions = player.Own<S2CGalaxyUpdateMissions>().missionInfo;
        if (missionRows.Find(row => row.missionId == missionId) is not { } mission)
        {
            return [];
        }

        var known = missions.Find(info => info.missionId == missionId);
        var isRepeated = level > 0 ? known?.view >= level : known?.state == Done;
        var percent = challenges.Find(row => row.level == level)?.percent ?? 100;
        int Share(int amount) => amount * percent / 100 / (isRepeated ? Again : 1);
        var award = mission.award.ConvertAll(item => new AwardItem { id = item.id, num = Share(item.num) });
        Bag.Give(player, award);
        Growth.Learn(player, Share(mission.exp));
        if (known is { state: not Done })
        {
            known.state = Done;
            var changed = new S2CGalaxyUpdateMissions { missionInfo = { known } };
            if (OpenNext(missions, mission))
            {
                changed.missionInfo.Add(missions[^1]);
            }

            player.PushOwn(ProtoIdDefine.GALAXY_UPDATE_MISSIONS, changed);
        }
        else if (known?.view < level)
        {
            known.view = level;
            player.PushOwn(ProtoIdDefine.GALAXY_UPDATE_MISSIONS, new S2CGalaxyUpdateMissions { missionInfo = { known } });
        }

        return award;
    }

    /// <returns>False if there is no next mission, or if it is open already.</returns>
    private static bool OpenNext(List<GalaxyMissionInfo> missions, MissionRow mission)
    {
        var isNew = mission.next != 0 && !missions.Exists(info => info.missionId == mission.next);
        if (isNew)
        {
            missions.Add(new GalaxyMissionInfo { missionId = mission.next });
        }

        return isNew;
    }

    private sealed record MissionRow(int missionId, int next, int exp, List<AwardItem> award);

    /// <param name="level">Level of all enemies.</param>
    /// <param name="commander">Level that the player needs.</param>
    /// <param name="percent">Reward, compared with the mission's first victory.</param>
    private sealed record ChallengeRow(int level, int commander, int percent);
}
