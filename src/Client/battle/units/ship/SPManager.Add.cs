using System.Numerics;
using Orv;
using Orv.Config;
using PB;

namespace FleetClient;

public sealed partial class SPManager
{
    /// <summary>Ships that are added after this many seconds of fighting fly in through a jump door.</summary>
    private const float OwnEntranceTime = 1f;
    private const float EnemyEntranceTime = 0.1f;

    /// <summary>
    /// Value of <c>DeviceShow.launchType</c> for devices that ships don't use by themselves in a device preview battle.
    /// </summary>
    private const int ManualLaunchType = 2;

    /// <summary>Adds a ship that the battle's data contains, unless it has been added already.</summary>
    public void AddSP(int entityId)
    {
        if (EntityManager.Instance.Get(entityId) is null
            && BattleRDataManager.Instance.GetSPRData(entityId) is { } shipData)
        {
            AddSP(shipData, shipData.m_initPos, shipData.m_initDir);
        }
    }

    public Spaceship AddSP(SpaceshipRData shipData, Vector3 pos, Vector3 dir)
    {
        var model = BattleResManager.Instance.GetResGOInstanceByRN(shipData.m_modelRN, ResPathTypeEnum.None);
        if (model is null)
        {
            Logger.LogErrorUnlimited($"SP Manager : can not find model : {shipData.m_entityId} : {shipData.m_modelRN}");
            model = PlaceholderModel.Create(shipData.m_mainType);
        }

        var ship = new Spaceship(shipData.m_entityId, shipData, model);
        Add(ship, pos, dir);
        return ship;
    }

    /// <summary>Registers a ship that has been created, and places it on the battlefield.</summary>
    public void Add(Spaceship ship, Vector3 pos, Vector3 dir)
    {
        var shipData = ship.SpaceshipRData;
        ship.SetRootGOName($"{shipData.m_entityId}_{shipData.m_spaceShipId}");
        ship.RootTran!.SetParent(m_rootTran);
        ship.Position = pos;
        ship.RootTran.Forward = dir;
        ship.LocalScale *= BattleDefine.BFSCParam;
        AddToSide(ship);
        EntityManager.Instance.Add(ship);
        if (shipData.m_campId == BattleRDataManager.Instance.m_ownSideCampId)
        {
            SetOwnSideSP(ship);
        }
        else if (shipData.m_campId == BattleRDataManager.Instance.m_enemyCampId)
        {
            SetEnemySP(ship);
        }

        if (!Game.IsReplayMode)
        {
            foreach (var drone in shipData.m_fightShip.drone.Where(static drone => drone.autoAttack == 1))
            {
                MonoBridge.Instance.CreateDrone(drone);
            }
        }

        BattleEvents.ShipAdded.Raise(shipData.m_entityId);
    }

    private void AddToSide(Spaceship ship)
    {
        GetSPs(ship.m_campId)?.Add(ship);
        var sideKey = (ship.m_campId, ship.m_roleType);
        if (!shipsBySide.TryGetValue(sideKey, out var ships))
        {
            shipsBySide[sideKey] = ships = [];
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
                ship.SetIsAutoTriggerTacticalDevice(!IsLaunchedManually(ship.GetDeviceShowDeviceId()));
                break;
            default:
                Enter(ship, OwnEntranceTime);
                if (!ship.IsBelongToMainViewRole() && BattlePlayerManager.Instance.IsTrustLocal(ship.m_roleId))
                {
                    ship.SetIsAutoTriggerTacticalDevice(true); // the player can't command a simulated ally
                }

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

    /// <summary>
    /// Lets a ship join a running fight: on the spot, or through a jump door if the fight has lasted longer than
    /// <paramref name="entranceTime"/> seconds.
    /// </summary>
    private static void Enter(Spaceship ship, float entranceTime)
    {
        if (BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Fighting))
        {
            var isReinforcement = BattleTimeManager.Instance.GetFightingCumulativeTime() > entranceTime;
            ship.ChangeState(isReinforcement ? SpaceshipStateIdEnum.Entrance : SpaceshipStateIdEnum.FightNormal, true);
        }
    }

    private static bool IsLaunchedManually(int deviceId) =>
        DeviceCategory.Instance?.Get(deviceId) is { deviceShowId: var showId }
        && DeviceShowCategory.Instance?.Get(showId)?.launchType == ManualLaunchType;
}
