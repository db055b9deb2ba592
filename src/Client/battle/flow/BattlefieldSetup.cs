using PB;

namespace FleetClient;

/// <summary>Places the initial ships, objects and camera on the battlefield.</summary>
internal static class BattlefieldSetup
{
    private const float ArenaZoom = 400f;
    private const float ArenaRotation = 90f;

    public static void Run(BattleRDataManager records)
    {
        var battle = records.m_battleRData!;
        foreach (var record in battle.m_playerSPRDatas)
        {
            // A ship destroyed before the player reconnected stays destroyed, but must exist to be counted.
            var ship = Add(record);
            if (record.m_structureCurHp <= 0)
            {
                ship.ChangeState(SpaceshipStateIdEnum.Dead, false);
            }
        }

        AddAlive(battle.m_enemySPRDatas?.Where(ship => !records.IsLOGMode || !ComesLater(ship)) ?? []);
        if (!records.IsLOGMode)
        {
            AddAlive(battle.m_npcSPRDatas.Where(static ship => ship.m_isVisible));
            AddElements(battle);
        }

        if (battle.m_spOperationType == SPOperationTypeEnum.Command)
        {
            PlaceCamera(records, battle);
        }
    }

    private static Spaceship Add(SpaceshipRData record)
    {
        var ship = SPManager.Instance.AddSP(record, record.m_initPos, record.m_initDir);
        if (record.m_structureCurHp > 0)
        {
            ship.RecoverBuffEffect(record.m_fightShip.@base!.buffData);
        }

        return ship;
    }

    private static void AddAlive(IEnumerable<SpaceshipRData> records)
    {
        foreach (var record in records.Where(static record => record.m_structureCurHp > 0))
        {
            Add(record);
        }
    }

    /// <summary>True for reinforcements of a replay. The replay says when they arrive.</summary>
    private static bool ComesLater(SpaceshipRData ship) => !ship.m_isVisible && ship.m_fightShip.groupId > 1;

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

    private static void PlaceCamera(BattleRDataManager records, BattleRData battle)
    {
        var camera = BattleCameraManager.Instance;
        camera.ChangeCameraState(BattleCameraStateTypeEnum.PlayerOpt);
        if (battle.m_battleType == FightType.Arena)
        {
            var rotation = records.m_ownSideCampId == 1 ? ArenaRotation : -ArenaRotation;
            camera.SetParam(battle.m_osEmbattleData.Pos, ArenaZoom, rotation);
        }
        else
        {
            camera.SetParam(battle.m_bcInitFocusPos, battle.m_bcInitZoom, battle.m_bcInitRotationY);
        }
    }
}
