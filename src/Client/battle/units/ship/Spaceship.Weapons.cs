using System.Numerics;
using PB;

namespace FleetClient;

// What it sees, aims at and fires. Times are seconds.
public sealed partial class Spaceship
{
    private readonly MuzzleCtrl muzzleCtrl;
    private readonly DeviceComp deviceComp;
    private readonly TargetSPComp targetSPComp;
    private readonly RadarComp radarComp;
    private readonly DroneComp? droneComp;

    /// <summary>Its main artillery is firing; until that is over nothing else does.</summary>
    public bool IsShootingMainArtillery { get; private set; }

    /// <param name="isShowMsg">Whether the player is told why not.</param>
    public bool CanTriggerDevice(bool isShowMsg)
    {
        var can = !IsDestroy && !IsDisableAllDevice()
            && (IsInState(SpaceshipStateIdEnum.FightNormal) || IsInState(SpaceshipStateIdEnum.FightMainArtillery));
        if (!can && isShowMsg && !IsDestroy)
        {
            BattleEvents.HeadMessage.Raise(
                EntityId, LanguageManager.Instance.GetText(TextIdDefine.Id_Spaceship_Text_0));
        }

        return can;
    }

    public bool GetTargetCUAndMuzzle(
        BaseDevice baseDevice, DeviceRData deviceRData, EntityType[] targetETs, out CombatUnit? targetCU,
        out int muzzleEI)
    {
        (targetCU, muzzleEI) = (null, -1);
        return !IsDestroy
            && muzzleCtrl.GetTargetCUAndMuzzle(baseDevice, deviceRData, targetETs, out targetCU, out muzzleEI);
    }

    /// <summary>The normal muzzle that looks at a place.</summary>
    public int GetNMEIByPos(Vector3 targetPos) => IsDestroy ? 0 : muzzleCtrl.GetNMEIByPos(targetPos);

    /// <summary>The tactical muzzle that looks at a place.</summary>
    public int GetTMEIByPos(Vector3 targetPos) => IsDestroy ? 0 : muzzleCtrl.GetTMEIByPos(targetPos);

    public int GetTMEIByFourDirType(FourDirTypeEnum fourDirType) =>
        IsDestroy ? 0 : muzzleCtrl.GetTMEIByFourDirType(fourDirType);

    public TacticalMuzzle? GetTMByFourDirType(FourDirTypeEnum fourDirType) =>
        IsDestroy ? null : muzzleCtrl.GetTMByFourDirType(fourDirType);

    /// <summary>The normal muzzle with this place in the model's data.</summary>
    public NormalMuzzle? FindNormalMuzzle(int muzzleIndex) => IsDestroy ? null : muzzleCtrl.FindNormal(muzzleIndex);

    /// <summary>Only what answers a request for a target calls this.</summary>
    public void SetTargetSP(Spaceship? targetSP, bool isForce)
    {
        if (!IsDestroy)
        {
            targetSPComp.SetTargetSP(targetSP, isForce);
        }
    }

    public Spaceship? GetTargetSP() => IsDestroy ? null : targetSPComp.GetTargetSP();

    /// <summary>Has all devices wait as they do before their first use.</summary>
    public void StartPreCD()
    {
        if (!IsDestroy)
        {
            deviceComp.StartPreCD();
        }
    }

    public float GetMinNDLowerLimitShootRange() => IsDestroy ? 0 : deviceComp.Normal.MinLowerLimitShootRange;

    public float GetMaxNDUpperLimitShootRange() => IsDestroy ? 0 : deviceComp.Normal.MaxUpperLimitShootRange;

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

    /// <summary>The device that the battle presents.</summary>
    public int GetDeviceShowDeviceId() => IsDestroy ? 0 : deviceComp.GetDeviceShowDeviceId();

    public bool IsDeviceUseType(DeviceSubTypeEnum deviceSubType, int aiUseType) =>
        !IsDestroy && deviceComp.Tactical.IsDeviceUseType(deviceSubType, aiUseType);

    public BaseDevice? GetDeviceByEI(int entityId) => IsDestroy ? null : deviceComp.GetDeviceByEI(entityId);

    public List<NormalDevice>? GetNormalDevices() => IsDestroy ? null : deviceComp.Normal.GetDevices();

    public List<TacticalDevice>? GetTacticalDevices() => IsDestroy ? null : deviceComp.Tactical.GetDevices();

    /// <summary>Ships have none.</summary>
    public DroneNormalDevice? GetDroneNormalDevice() => null;

    /// <summary>The player uses a device, and is told why it doesn't work.</summary>
    public void TriggerTacticalDevice(int entityId, bool hasTargetPos, Vector3 targetPos)
    {
        if (CanTriggerDevice(isShowMsg: true))
        {
            deviceComp.Tactical.Trigger(entityId, hasTargetPos, targetPos);
        }
    }

    /// <summary>The computer uses a device.</summary>
    public bool TriggerTacticalDevice(DeviceSubTypeEnum deviceSubType, bool hasTargetPos, Vector3 targetPos) =>
        CanTriggerDevice(isShowMsg: false) && deviceComp.Tactical.Trigger(deviceSubType, hasTargetPos, targetPos);

    public bool TriggerTacticalMainArtilleryByAI() =>
        CanTriggerDevice(isShowMsg: false) && deviceComp.Tactical.TriggerTacticalMainArtilleryByAI();

    /// <summary>As far as it sees, and at least as far as it shoots.</summary>
    public float GetRadarRadius() => IsDestroy
        ? 0 : MathF.Max(GetAttribute(AttributeTypeEnum.SP_RadarRadius), deviceComp.GetMaxShootRange());

    public List<RadarScanInfo<Spaceship>>? GetEnemySPRSIs() => IsDestroy ? null : radarComp.EnemySPRSIs;

    public List<RadarScanInfo<BaseSkillEntity>>? GetEnemyBSERSIs() => IsDestroy ? null : radarComp.EnemyBSERSIs;

    public List<RadarScanInfo<Drone>>? GetEnemyDroneRSIs() => IsDestroy ? null : radarComp.EnemyDroneRSIs;

    public List<RadarScanInfo<Aerolite>>? GetAeroliteRSIs() => IsDestroy ? null : radarComp.AeroliteRSIs;

    /// <summary>Whether it sees a ship of this class.</summary>
    public bool IsRadarHaveSpId(int spId) => !IsDestroy && radarComp.IsHaveSPBySPId(spId);

    public void DroneHide() => droneComp?.Stop();
}
