/*
 * Turns the loaded battle data into ships, elements and a camera position. BattleManager.Init
 * calls PlaceInitialObjects once per battle, after InitManagers, because the objects are added to
 * those managers. Player ships go straight to AddSpaceship whatever their health, while enemies
 * and NPCs pass through AddAlive, which leaves out destroyed ones. A replay gets neither NPCs nor
 * elements here.
 */
using PB;

namespace FleetClient;

/// <summary>Places the initial ships, objects and camera on the battlefield.</summary>
internal static class BattlefieldSetup
{
    private const float ArenaZoom = 400f;
    private const float ArenaRotation = 90f;

    public static void PlaceInitialObjects(BattleRDataManager battleData)
    {
        var battle = battleData.m_battleRData!;
        foreach (var shipData in battle.m_playerSPRDatas)
        {
            // A ship destroyed before the player reconnected stays destroyed, but must exist to be counted.
            var ship = AddSpaceship(shipData);
            if (shipData.m_structureCurHp <= 0)
            {
                ship.ChangeState(SpaceshipStateIdEnum.Dead, false);
            }
        }

        // In a replay, an invisible enemy of group 2 is left out, but one of group 1 is placed.
        // Outside replays all living enemies are placed, visible or not.
        AddAlive(battle.m_enemySPRDatas?.Where(ship => !battleData.IsLOGMode || !IsReinforcement(ship)) ?? []);
        if (!battleData.IsLOGMode)
        {
            AddAlive(battle.m_npcSPRDatas.Where(static ship => ship.m_isVisible));
            AddElements(battle);
        }

        // Other operation types leave the camera as it is.
        if (battle.m_spOperationType == SPOperationTypeEnum.Command)
        {
            PlaceCamera(battleData, battle);
        }
    }

    private static Spaceship AddSpaceship(SpaceshipRData shipData)
    {
        var ship = SPManager.Instance.AddSP(shipData, shipData.m_initPos, shipData.m_initDir);
        // Buff effects are only recovered for living ships, whose fight data must therefore have
        // its base part.
        if (shipData.m_structureCurHp > 0)
        {
            ship.RecoverBuffEffect(shipData.m_fightShip.@base!.buffData);
        }

        return ship;
    }

    private static void AddAlive(IEnumerable<SpaceshipRData> shipDatas)
    {
        foreach (var shipData in shipDatas.Where(static shipData => shipData.m_structureCurHp > 0))
        {
            AddSpaceship(shipData);
        }
    }

    /// <summary>True for reinforcements of a replay. The replay says when they arrive.</summary>
    private static bool IsReinforcement(SpaceshipRData ship) => !ship.m_isVisible && ship.m_fightShip.groupId > 1;

    private static void AddElements(BattleRData battle)
    {
        if (battle.m_battleType != FightType.DeviceShow)
        {
            foreach (var element in battle.m_elementRDatas.Where(static element => element.m_isVisible))
            {
                ElementManager.Instance.Add(element.m_entityId);
            }
        }
    }

    private static void PlaceCamera(BattleRDataManager battleData, BattleRData battle)
    {
        var camera = BattleCameraManager.Instance;
        camera.ChangeCameraState(BattleCameraStateTypeEnum.PlayerOpt);
        if (battle.m_battleType == FightType.Arena)
        {
            // Camp 1 looks along 90 degrees and the other side along -90, so the two opponents see
            // the arena from opposite ends.
            var rotation = battleData.m_ownSideCampId == 1 ? ArenaRotation : -ArenaRotation;
            camera.SetParam(battle.m_osEmbattleData.Pos, ArenaZoom, rotation);
        }
        else
        {
            camera.SetParam(battle.m_bcInitFocusPos, battle.m_bcInitZoom, battle.m_bcInitRotationY);
        }
    }
}
