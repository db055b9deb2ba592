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
    private const string PreviewAIName = "AI_Raid";

    private void AddShips(BattleRData battle, S2CFightEnter message)
    {
        var ships = message.ship.Where(static ship => HasId(ship.@base, "ship"))
            .OrderBy(static ship => ship.@base!.entityId).ToList();
        if (ships.Exists(static ship => ship.captain.Count > 0))
        {
            ConfigComponent.Instance?.LoadConfig(typeof(CaptainSkillCategory));
        }

        battle.m_playerSPRDatas = CreateFormation(battle, ships.FindAll(IsOwnSideShip), ownStart);
        var enemies = ships.FindAll(ship => !IsOwnSideShip(ship) && IsOfEnemyPlayer(ship));
        battle.m_enemySPRDatas = enemies.Count == 0 ? null : CreateFormation(battle, enemies, enemyStart);
        AddEnemyPlan(battle, ships.FindAll(ship => !IsOwnSideShip(ship)));
    }

    /// <summary>True for the player's ships. In a multiverse battle, also for those of allies.</summary>
    private bool IsOwnSideShip(FightShip ship) => GetFightType() == FightType.Multiverse
        ? BattleUtil.CalCampId(ship.@base!.campId) == m_ownSideCampId : ship.@base!.ownerId == m_mainViewRoleId;

    private bool IsOfEnemyPlayer(FightShip ship) =>
        BattleUtil.CalCampId(ship.@base!.campId) != m_ownSideCampId
        && (HasFixedStartPositions || (ship.@base.campId % BattleUtil.CampCodeStep == (int)RoleTypeEnum.MainViewRole
            && GetFightType() != FightType.Multiverse));

    /// <summary>Places the ships in a row across the battlefield. In replays, uses the recorded positions.</summary>
    private List<SpaceshipRData> CreateFormation(BattleRData battle, List<FightShip> ships, CampStart start)
    {
        var distance = ShipDistance * BattleDefine.BFSCParam;
        var firstPosition = start.Pos + Maths.Forward * (distance * (ships.Count - 1) / 2);
        var behaviorTreeName = battle.m_battleType == FightType.DeviceShow ? PreviewAIName : "";
        var shipDatas = new List<SpaceshipRData>(ships.Count);
        for (var i = 0; i < ships.Count; i++)
        {
            var position = IsLOGMode ? PositionHelper.ToVector3(ships[i].@base!.pos)
                : firstPosition - Maths.Forward * distance * i;
            if (AddShip(battle, ships[i], behaviorTreeName, position, start.Dir) is { } shipData)
            {
                shipDatas.Add(shipData);
            }
        }

        return shipDatas;
    }

    /// <summary>
    /// Adds the ships of the enemy plan. In replays, a ship may belong to both an enemy player and the plan.
    /// </summary>
    private void AddEnemyPlan(BattleRData battle, List<FightShip> ships)
    {
        foreach (var enemyRow in BattleEnemyStorage.Instance.GetDatasByBattleEnemyPlan(battle.m_battleTData.m_enemyPlanId)
            ?.OrderBy(static enemyRow => enemyRow.GroupId).AsEnumerable() ?? [])
        {
            var enemyData = new BattleEnemyRData(enemyRow);
            var index = ships.FindIndex(ship => ship.groupId == enemyRow.GroupId && ship.groupOrder == enemyRow.SpaceshipOrder
                && ship.@base!.defineId == enemyRow.SpaceshipId);
            if (index >= 0)
            {
                var fightObject = ships[index].@base!;
                if (battle.m_enemySPRDatas?.Find(enemy => enemy.m_fightShip == ships[index]) is { } existing)
                {
                    enemyData.m_spaceshipRData = existing;
                }
                else if (AddShip(
                    battle, ships[index], enemyData.m_spAIRN, PositionHelper.ToVector3(fightObject.pos),
                    PositionHelper.ToVector3(fightObject.direction)) is { } ship)
                {
                    enemyData.m_spaceshipRData = ship;
                    battle.m_npcSPRDatas.Add(ship);
                }

                ships.RemoveAt(index);
            }

            battle.m_bERDataDicByGI ??= [];
            if (!battle.m_bERDataDicByGI.TryGetValue(enemyRow.GroupId, out var group))
            {
                battle.m_bERDataDicByGI[enemyRow.GroupId] = group = [];
            }

            group.Add(enemyData);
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
    private SpaceshipRData? AddShip(BattleRData battle, FightShip ship, string behaviorTreeName, Vector3 pos, Vector3 dir)
    {
        var fightObject = ship.@base!;
        if (SpaceshipStorage.Instance.GetDataBySpaceShipId(fightObject.defineId) is not { } shipRow)
        {
            Logger.LogErrorUnlimited(
                $"Battle R Data : can not find data : entityId({fightObject.entityId}) : spaceShipId({fightObject.defineId})");
            return null;
        }

        if (battle.m_spRDataDic.ContainsKey(fightObject.entityId))
        {
            Logger.LogErrorUnlimited(
                $"Battle R Data : already exists : entityId({fightObject.entityId}) : spaceShipId({fightObject.defineId})");
            return null;
        }

        if (m_s2cFightEnter!.reenter)
        {
            (pos, dir) = (PositionHelper.ToVector3(fightObject.pos), PositionHelper.ToVector3(fightObject.direction));
        }

        var shipData = new SpaceshipRData(shipRow, ship, behaviorTreeName, pos, dir);
        battle.m_spRDataDic.Add(shipData.m_entityId, shipData);
        return shipData;
    }
}
