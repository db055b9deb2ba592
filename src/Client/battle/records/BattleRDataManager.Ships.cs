using System.Numerics;
using FleetEngine;
using Orv;
using Orv.Config;
using PB;

namespace FleetClient;

// Creates the ships of both sides and of the enemy plan.
public sealed partial class BattleRDataManager
{
    private const float ShipDistance = 100f;

    /// <summary>
    /// Behaviour tree for device previews. It uses all devices, while those of player ships leave tactical devices to the
    /// player.
    /// </summary>
    private const string ShowAI = "AI_Raid";

    private void AddShips(BattleRData battle, S2CFightEnter message)
    {
        var ships = message.ship.Where(static ship => HasId(ship.@base, "ship"))
            .OrderBy(static ship => ship.@base!.entityId).ToList();
        if (ships.Exists(static ship => ship.captain.Count > 0))
        {
            ConfigComponent.Instance?.LoadConfig(typeof(CaptainSkillCategory));
        }

        battle.m_playerSPRDatas = DrawUp(battle, ships.FindAll(IsOwn), ownStart);
        var enemies = ships.FindAll(ship => !IsOwn(ship) && IsOfEnemyPlayer(ship));
        battle.m_enemySPRDatas = enemies.Count == 0 ? null : DrawUp(battle, enemies, enemyStart);
        AddPlan(battle, ships.FindAll(ship => !IsOwn(ship)));
    }

    /// <summary>True for the player's ships. In a multiverse battle, also for those of allies.</summary>
    private bool IsOwn(FightShip ship) => GetFightType() == FightType.Multiverse
        ? BattleUtil.CalCampId(ship.@base!.campId) == m_ownSideCampId : ship.@base!.ownerId == m_mainViewRoleId;

    private bool IsOfEnemyPlayer(FightShip ship) =>
        BattleUtil.CalCampId(ship.@base!.campId) != m_ownSideCampId
        && (HasFixedStarts || (ship.@base.campId % BattleUtil.CampCodeStep == (int)RoleTypeEnum.MainViewRole
            && GetFightType() != FightType.Multiverse));

    /// <summary>Places the ships in a row across the battlefield. In replays, uses the recorded positions.</summary>
    private List<SpaceshipRData> DrawUp(BattleRData battle, List<FightShip> ships, CampStart start)
    {
        var distance = ShipDistance * BattleDefine.BFSCParam;
        var first = start.Pos + Maths.Forward * (distance * (ships.Count - 1) / 2);
        var tree = battle.m_battleType == FightType.DeviceShow ? ShowAI : "";
        var records = new List<SpaceshipRData>(ships.Count);
        for (var i = 0; i < ships.Count; i++)
        {
            var place = IsLOGMode ? PositionHelper.ToVector3(ships[i].@base!.pos) : first - Maths.Forward * distance * i;
            if (AddShip(battle, ships[i], tree, place, start.Dir) is { } record)
            {
                records.Add(record);
            }
        }

        return records;
    }

    /// <summary>
    /// Adds the ships of the enemy plan. In replays, a ship may belong to both an enemy player and the plan.
    /// </summary>
    private void AddPlan(BattleRData battle, List<FightShip> ships)
    {
        foreach (var row in BattleEnemyStorage.Instance.GetDatasByBattleEnemyPlan(battle.m_battleTData.m_enemyPlanId)
            ?.OrderBy(static row => row.GroupId).AsEnumerable() ?? [])
        {
            var record = new BattleEnemyRData(row);
            var found = ships.FindIndex(ship => ship.groupId == row.GroupId && ship.groupOrder == row.SpaceshipOrder
                && ship.@base!.defineId == row.SpaceshipId);
            if (found >= 0)
            {
                var thing = ships[found].@base!;
                if (battle.m_enemySPRDatas?.Find(enemy => enemy.m_fightShip == ships[found]) is { } known)
                {
                    record.m_spaceshipRData = known;
                }
                else if (AddShip(
                    battle, ships[found], record.m_spAIRN, PositionHelper.ToVector3(thing.pos),
                    PositionHelper.ToVector3(thing.direction)) is { } ship)
                {
                    record.m_spaceshipRData = ship;
                    battle.m_npcSPRDatas.Add(ship);
                }

                ships.RemoveAt(found);
            }

            battle.m_bERDataDicByGI ??= [];
            if (!battle.m_bERDataDicByGI.TryGetValue(row.GroupId, out var group))
            {
                battle.m_bERDataDicByGI[row.GroupId] = group = [];
            }

            group.Add(record);
        }

        foreach (var ship in ships.Where(ship => !battle.m_spRDataDic.ContainsKey(ship.@base!.entityId)))
        {
            Logger.LogWarnUnlimited(
                $"Battle R Data : no table row for this ship : entityId({ship.@base!.entityId}) : groupId({ship.groupId}) : "
                + $"groupOrder({ship.groupOrder})");
        }
    }

    /// <summary>
    /// Creates the data of a ship. Null, with a logged error, if the ship class is unknown or the entity id is already used.
    /// </summary>
    private SpaceshipRData? AddShip(BattleRData battle, FightShip ship, string spAIRN, Vector3 pos, Vector3 dir)
    {
        var thing = ship.@base!;
        if (SpaceshipStorage.Instance.GetDataBySpaceShipId(thing.defineId) is not { } row)
        {
            Logger.LogErrorUnlimited(
                $"Battle R Data : can not find data : entityId({thing.entityId}) : spaceShipId({thing.defineId})");
            return null;
        }

        if (battle.m_spRDataDic.ContainsKey(thing.entityId))
        {
            Logger.LogErrorUnlimited(
                $"Battle R Data : already exists : entityId({thing.entityId}) : spaceShipId({thing.defineId})");
            return null;
        }

        if (m_s2cFightEnter!.reenter)
        {
            (pos, dir) = (PositionHelper.ToVector3(thing.pos), PositionHelper.ToVector3(thing.direction));
        }

        var record = new SpaceshipRData(row, ship, spAIRN, pos, dir);
        battle.m_spRDataDic.Add(record.m_entityId, record);
        return record;
    }
}
