using System.Numerics;
using PB;

namespace FleetClient;

// What it sees, aims at and fires. Times are seconds.
public sealed partial class Spaceship
{
    /// <param name="isShowMsg">Whether the player is told why not.</param>
    public bool CanTriggerDevice(bool isShowMsg) => false;

    public bool GetTargetCUAndMuzzle(
        BaseDevice baseDevice, DeviceRData deviceRData, EntityType[] targetETs, out CombatUnit? targetCU,
        out int muzzleEI)
    {
        (targetCU, muzzleEI) = (null, -1);
        return false;
    }

    /// <summary>The normal muzzle that looks at a place.</summary>
    public int GetNMEIByPos(Vector3 targetPos) => 0;

    /// <summary>The tactical muzzle that looks at a place.</summary>
    public int GetTMEIByPos(Vector3 targetPos) => 0;

    public int GetTMEIByFourDirType(FourDirTypeEnum fourDirType) => 0;

    public TacticalMuzzle? GetTMByFourDirType(FourDirTypeEnum fourDirType) => null;

    /// <summary>Only what answers a request for a target calls this.</summary>
    public void SetTargetSP(Spaceship? targetSP, bool isForce)
    {
    }

    public Spaceship? GetTargetSP() => null;

    public void StartPreCD()
    {
    }

    public float GetMinNDLowerLimitShootRange() => 0;

    public float GetMaxNDUpperLimitShootRange() => 0;

    public void StartAirMineCD()
    {
    }

    public bool IsAirMineCDFinish() => false;

    public List<TacticalDevice>? GetTacticalDevicesSortByDeviceSubType() => null;

    public TacticalDevice? GetByDeviceSubType(DeviceSubTypeEnum deviceSubType) => null;

    public void StopTacticalDeviceCD(DeviceSubTypeEnum deviceSubType)
    {
    }

    /// <summary>The device that the battle presents.</summary>
    public int GetDeviceShowDeviceId() => 0;

    public bool IsDeviceUseType(DeviceSubTypeEnum deviceSubType, int aiUseType) => false;

    public BaseDevice? GetDeviceByEI(int entityId) => null;

    public List<NormalDevice>? GetNormalDevices() => null;

    public List<TacticalDevice>? GetTacticalDevices() => null;

    /// <summary>Ships have none.</summary>
    public DroneNormalDevice? GetDroneNormalDevice() => null;

    /// <summary>The player uses a device, and is told why it doesn't work.</summary>
    public void TriggerTacticalDevice(int entityId, bool hasTargetPos, Vector3 targetPos)
    {
    }

    /// <summary>The computer uses a device.</summary>
    public bool TriggerTacticalDevice(DeviceSubTypeEnum deviceSubType, bool hasTargetPos, Vector3 targetPos) => false;

    public bool TriggerTacticalMainArtilleryByAI() => false;

    public float GetRadarRadius() => 0;

    public List<RadarScanInfo<Spaceship>>? GetEnemySPRSIs() => null;

    public List<RadarScanInfo<BaseSkillEntity>>? GetEnemyBSERSIs() => null;

    public List<RadarScanInfo<Drone>>? GetEnemyDroneRSIs() => null;

    public List<RadarScanInfo<Aerolite>>? GetAeroliteRSIs() => null;

    /// <summary>Whether it sees a ship of this class.</summary>
    public bool IsRadarHaveSpId(int spId) => false;

    public void DroneHide()
    {
    }
}
