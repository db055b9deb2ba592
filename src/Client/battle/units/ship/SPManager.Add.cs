using System.Numerics;
using Orv;
using Orv.Config;
using PB;

namespace FleetClient;

// How ships come into the battle.
public sealed partial class SPManager
{
    /// <summary>Seconds of fighting after which ships come from outside.</summary>
    private const float OwnEntranceTime = 1f;
    private const float EnemyEntranceTime = 0.1f;

    /// <summary>A device that the ships of a battle which presents it leave alone.</summary>
    private const int LaunchedByHand = 2;

    /// <summary>Brings in a ship that the battle's records know.</summary>
    public void AddSP(int entityId)
    {
        if (EntityManager.Instance.Get(entityId) is null
            && BattleRDataManager.Instance.GetSPRData(entityId) is { } record)
        {
            AddSP(record, record.m_initPos, record.m_initDir);
        }
    }

    public Spaceship AddSP(SpaceshipRData record, Vector3 pos, Vector3 dir)
    {
        var model = BattleResManager.Instance.GetResGOInstanceByRN(record.m_modelRN, ResPathTypeEnum.None);
        if (model is null)
        {
            Logger.LogErrorUnlimited($"SP Manager : can not find model : {record.m_entityId} : {record.m_modelRN}");
            model = StandInModel.Make(record.m_mainType);
        }

        var ship = new Spaceship(record.m_entityId, record, model);
        Add(ship, pos, dir);
        return ship;
    }

    /// <summary>Puts a ship on the field.</summary>
    public void Add(Spaceship ship, Vector3 pos, Vector3 dir)
    {
        var record = ship.SpaceshipRData;
        ship.SetRootGOName($"{record.m_entityId}_{record.m_spaceShipId}");
        ship.RootTran!.SetParent(m_rootTran);
        ship.Position = pos;
        ship.RootTran.Forward = dir;
        ship.LocalScale *= BattleDefine.BFSCParam;
        Enlist(ship);
        EntityManager.Instance.Add(ship);
        if (record.m_campId == BattleRDataManager.Instance.m_ownSideCampId)
        {
            SetOwnSideSP(ship);
        }
        else if (record.m_campId == BattleRDataManager.Instance.m_enemyCampId)
        {
            SetEnemySP(ship);
        }

        if (!Game.IsReplayMode)
        {
            foreach (var drone in record.m_fightShip.drone.Where(static drone => drone.autoAttack == 1))
            {
                MonoBridge.Instance.CreateDrone(drone);
            }
        }

        BattleEvents.ShipAdded.Raise(record.m_entityId);
    }

    private void Enlist(Spaceship ship)
    {
        GetSPs(ship.m_campId)?.Add(ship);
        var place = (ship.m_campId, ship.m_roleType);
        if (!spDicByCampId.TryGetValue(place, out var ships))
        {
            spDicByCampId[place] = ships = [];
        }

        ships.Add(ship);
    }

    private static void SetOwnSideSP(Spaceship ship)
    {
        switch (BattleRDataManager.Instance.GetFightType())
        {
            case FightType.Test:
                break;
            case FightType.DeviceShow:
                ship.SetIsAutoTriggerTacticalDevice(!IsLaunchedByHand(ship.GetDeviceShowDeviceId()));
                break;
            default:
                Enter(ship, OwnEntranceTime);
                break;
        }
    }

    private static void SetEnemySP(Spaceship ship)
    {
        var fightType = BattleRDataManager.Instance.GetFightType();
        if (fightType != FightType.DeviceShow)
        {
            Enter(ship, fightType switch
            {
                FightType.Arena => OwnEntranceTime,
                FightType.Test => float.MaxValue,
                _ => EnemyEntranceTime,
            });
        }

        if (fightType == FightType.Test)
        {
            ship.SetAIEnable(false);
        }

        ship.SetIsAutoTriggerTacticalDevice(
            fightType != FightType.Arena || ship.m_roleType == RoleTypeEnum.Cpu);
    }

    /// <summary>Has a ship join a fight that is under way: at once, or from outside when it has gone on for a while.</summary>
    private static void Enter(Spaceship ship, float entranceTime)
    {
        if (BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Fighting))
        {
            var isLate = BattleTimeManager.Instance.GetFightingCumulativeTime() > entranceTime;
            ship.ChangeState(isLate ? SpaceshipStateIdEnum.Entrance : SpaceshipStateIdEnum.FightNormal, true);
        }
    }

    private static bool IsLaunchedByHand(int deviceId) =>
        DeviceCategory.Instance?.Get(deviceId) is { deviceShowId: var showId }
        && DeviceShowCategory.Instance?.Get(showId)?.launchType == LaunchedByHand;
}
