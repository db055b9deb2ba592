using System.Numerics;
using FleetClient;
using PB;
using XPlay;

namespace Orv;

// What the scene asks of the battle world. Units have the entity ids of those in the scene; where the world knows none,
// nothing happens and the answer is 0 or nothing.
public sealed partial class MonoBridge
{
    public void CreateZoneScene(S2CFightEnter message)
    {
    }

    public void DisposeZoneScene()
    {
    }

    public bool IsNeedDispatchToHotfix(int protoId) => false;

    public void DispatchMessage(int protoId, byte[] bytes)
    {
    }

    public void AddOrRemoveHotfixListener(int protoId, bool isAdd)
    {
    }

    /// <summary>Fires what the judge has let a device fire.</summary>
    public void TriggerSkill(
        int attackerUnitId, int targetUnitId, Vector3 targetPos, int deviceId, int skillRenderId, int muzzleIndex,
        List<FightBullet>? fightBullets, List<FightSatellite>? fightSatellites, List<FightDrone>? fightDrones)
    {
    }

    /// <summary>Gives a ship a shield and answers its shape.</summary>
    public CollisionData? InitShield(int unitId, bool isSphere) => null;

    public void SetShieldEnable(int unitId, bool enabled)
    {
    }

    public void CreateDrone(FightDrone fightDrone)
    {
    }

    public void DroneFlyAwayCB(int droneEI)
    {
    }

    /// <param name="isDestroy">Whether a drone that has nothing left is gone for good.</param>
    public void SetDroneCurHp(int droneEI, int curHp, bool isDestroy)
    {
    }

    /// <summary>Milliseconds.</summary>
    public long GetDroneRemainLifeTime(int droneEI) => 0;

    public void ResetDroneForDeviceShow()
    {
    }

    public void DestroyDrone(int droneEI)
    {
    }

    /// <summary>Ships are where the scene has them.</summary>
    public void RefreshUnitPos(int unitId, Vector3 pos, Quaternion rotation)
    {
    }

    public void SetUnitActive(int unitId, bool isActive)
    {
    }

    public void SetUnitDead(int unitId, bool isDead)
    {
    }

    public void ResetUnit(int unitId)
    {
    }

    public Vector3 GetUnitPos(int unitId) => default;

    /// <summary>The shot that the camera follows; zero when there is none.</summary>
    public Vector3 GetSpecialBulletPos(int deviceId) => default;

    public void CreateElement(int entityId)
    {
    }

    public void DestroyElement(int entityId)
    {
    }

    public void CreateUnit(int entityId, EntityType type)
    {
    }

    public void DestroyUnit(int entityId)
    {
    }

    public void DestroyBullet(int entityId)
    {
    }

    public int GetAttriByType(int entityId, AttributeTypeEnum attributeType) => 0;

    public int GetLocalAttriByType(int entityId, ELocalAttributeType localType) => 0;

    public void SetAttriByType(int entityId, AttributeTypeEnum attributeType, int value)
    {
    }

    public void StartReplay()
    {
    }

    /// <summary>How far around a hit a skill works.</summary>
    public int GetBulletActionRange(int skillId) => 0;

    public int GetSkillDataInt(int skillId, AttributeTypeEnum attributeType) => 0;

    public float GetSkillDataFloat(int skillId, AttributeTypeEnum attributeType) => 0;

    public void ClearAllEmitters(int unitId)
    {
    }

    public void ClearAllUnitSkills()
    {
    }

    public void RunSkillTest(int skillId, bool isPlay)
    {
    }

    /// <summary>Kept for those who call it; does nothing.</summary>
    public void AutoGenerateSkillEmitterData()
    {
    }
}
