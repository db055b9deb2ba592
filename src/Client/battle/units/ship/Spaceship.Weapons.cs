using System.Numerics;
using PB;

namespace FleetClient;

// Radar, targets, muzzles and devices of the ship. Times are in seconds.
public sealed partial class Spaceship
{
    private readonly MuzzleCtrl muzzleCtrl;
    private readonly DeviceComp deviceComp;
    private readonly TargetSPComp targetSPComp;
    private readonly RadarComp radarComp;
    private readonly DroneComp? droneComp;

    /// <summary>True while the main artillery fires. Normal devices don't fire meanwhile.</summary>
    public bool IsShootingMainArtillery { get; private set; }

    /// <summary>True if the ship can use devices now.</summary>
    /// <param name="isShowMsg">True to tell the player why the ship can't use devices.</param>
    public bool CanTriggerDevice(bool isShowMsg)
    {
        var canTrigger = !IsDestroy && !IsDisableAllDevice()
            && (IsInState(SpaceshipStateIdEnum.FightNormal) || IsInState(SpaceshipStateIdEnum.FightMainArtillery));
        if (!canTrigger && isShowMsg && !IsDestroy)
        {
            BattleEvents.HeadMessageAdded.Raise(
                EntityId, LanguageManager.Instance.GetText(TextIdDefine.Id_Spaceship_Text_0));
        }

        return canTrigger;
    }

    public bool GetTargetCUAndMuzzle(
        BaseDevice baseDevice, DeviceRData deviceRData, EntityType[] targetTypes, out CombatUnit? targetUnit,
        out int muzzleId)
    {
        (targetUnit, muzzleId) = (null, -1);
        return !IsDestroy
            && muzzleCtrl.GetTargetCUAndMuzzle(baseDevice, deviceRData, targetTypes, out targetUnit, out muzzleId);
    }

    /// <summary>Entity id of the normal muzzle on the side of the ship that faces a position.</summary>
    public int GetNMEIByPos(Vector3 targetPos) => IsDestroy ? 0 : muzzleCtrl.GetNMEIByPos(targetPos);

    /// <summary>Entity id of the tactical muzzle on the side of the ship that faces a position.</summary>
    public int GetTMEIByPos(Vector3 targetPos) => IsDestroy ? 0 : muzzleCtrl.GetTMEIByPos(targetPos);

    public int GetTMEIByFourDirType(FourDirTypeEnum fourDirType) =>
        IsDestroy ? 0 : muzzleCtrl.GetTMEIByFourDirType(fourDirType);

    public TacticalMuzzle? GetTMByFourDirType(FourDirTypeEnum fourDirType) =>
        IsDestroy ? null : muzzleCtrl.GetTMByFourDirType(fourDirType);

    /// <summary>Finds a normal muzzle by its index in the model's data.</summary>
    public NormalMuzzle? FindNormalMuzzle(int muzzleIndex) => IsDestroy ? null : muzzleCtrl.FindNormalMuzzle(muzzleIndex);

    /// <summary>
    /// Sets the target. Only for code that applies the judge's answer; to request a target, call
    /// <c>ProcessorManager.C2SFightLockTarget</c>.
    /// </summary>
    public void SetTargetSP(Spaceship? targetSP, bool isForce)
    {
        if (!IsDestroy)
        {
            targetSPComp.SetTargetSP(targetSP, isForce);
        }
    }

    public Spaceship? GetTargetSP() => IsDestroy ? null : targetSPComp.GetTargetSP();

    /// <summary>Starts the initial cooldown of all devices.</summary>
    public void StartPreCD()
    {
        if (!IsDestroy)
        {
            deviceComp.StartPreCD();
        }
    }

    public float GetMinNDLowerLimitShootRange() => IsDestroy ? 0 : deviceComp.Normal.MinShootRange;

    public float GetMaxNDUpperLimitShootRange() => IsDestroy ? 0 : deviceComp.Normal.MaxShootRange;

    public void StartAirMineCD()
    {
        if (!IsDestroy)
        {
            deviceComp.Normal.StartAirMineCD();
        }
    }

    public bool IsAirMineCDFinish() => !IsDestroy && deviceComp.Normal.IsAirMineCDFinish();

    public List<TacticalDevice>? GetTacticalDevicesSortByDeviceSubType() =>
        IsDestroy ? null : deviceComp.Tactical.GetTacticalDevicesSortByDeviceSubType();

    public TacticalDevice? GetByDeviceSubType(DeviceSubTypeEnum deviceSubType) =>
        IsDestroy ? null : deviceComp.Tactical.GetByDeviceSubType(deviceSubType);

    public void StopTacticalDeviceCD(DeviceSubTypeEnum deviceSubType)
    {
        if (!IsDestroy)
        {
            deviceComp.Tactical.StopCD(deviceSubType);
        }
    }

    /// <summary>Id of the device that a device preview battle shows.</summary>
    public int GetDeviceShowDeviceId() => IsDestroy ? 0 : deviceComp.GetDeviceShowDeviceId();

    public bool IsDeviceUseType(DeviceSubTypeEnum deviceSubType, int aiUseType) =>
        !IsDestroy && deviceComp.Tactical.IsDeviceUseType(deviceSubType, aiUseType);

    public BaseDevice? GetDeviceByEI(int entityId) => IsDestroy ? null : deviceComp.GetDeviceByEI(entityId);

    public List<NormalDevice>? GetNormalDevices() => IsDestroy ? null : deviceComp.Normal.GetDevices();

    public List<TacticalDevice>? GetTacticalDevices() => IsDestroy ? null : deviceComp.Tactical.GetDevices();

    /// <summary>Always null: only drones have such a device.</summary>
    public DroneNormalDevice? GetDroneNormalDevice() => null;

    /// <summary>Uses a device on the player's order. Shows a message if the ship can't use devices.</summary>
    public void TriggerTacticalDevice(int entityId, bool hasTargetPos, Vector3 targetPos)
    {
        if (CanTriggerDevice(isShowMsg: true))
        {
            deviceComp.Tactical.Trigger(entityId, hasTargetPos, targetPos);
        }
    }

    /// <summary>Uses a device on the AI's order, without messages to the player.</summary>
    public bool TriggerTacticalDevice(DeviceSubTypeEnum deviceSubType, bool hasTargetPos, Vector3 targetPos) =>
        CanTriggerDevice(isShowMsg: false) && deviceComp.Tactical.Trigger(deviceSubType, hasTargetPos, targetPos);

    public bool TriggerTacticalMainArtilleryByAI() =>
        CanTriggerDevice(isShowMsg: false) && deviceComp.Tactical.TriggerTacticalMainArtilleryByAI();

    /// <summary>Range of the radar: at least the range of the ship's longest-ranged device.</summary>
    public float GetRadarRadius() => IsDestroy
        ? 0 : MathF.Max(GetAttribute(AttributeTypeEnum.SP_RadarRadius), deviceComp.GetMaxShootRange());

    public List<RadarScanInfo<Spaceship>>? GetEnemySPRSIs() => IsDestroy ? null : radarComp.ShipContacts;

    public List<RadarScanInfo<BaseSkillEntity>>? GetEnemyBSERSIs() => IsDestroy ? null : radarComp.ProjectileContacts;

    public List<RadarScanInfo<Drone>>? GetEnemyDroneRSIs() => IsDestroy ? null : radarComp.DroneContacts;

    public List<RadarScanInfo<Aerolite>>? GetAeroliteRSIs() => IsDestroy ? null : radarComp.AeroliteContacts;

    /// <summary>True if the radar detects a ship of this class.</summary>
    public bool IsRadarHaveSpId(int shipClassId) => !IsDestroy && radarComp.IsHaveSPBySPId(shipClassId);

    public void DroneHide() => droneComp?.Stop();
}
