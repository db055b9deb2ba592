using System.Numerics;
using FleetClient;

namespace Orv;

// Projectiles and skill data.
public sealed partial class MonoBridge
{
    /// <summary>Position of the projectile that the camera follows; zero if there is none.</summary>
    public Vector3 GetSpecialBulletPos(int deviceId) =>
        World?.GetComponent<BulletManagerComponent>()?.specialBullet?.position ?? default;

    public void DestroyBullet(int entityId) =>
        World?.GetComponent<BulletManagerComponent>()?.ShootDown(Find(entityId));

    public void ClearAllEmitters(int unitId) =>
        Find(unitId)?.GetComponent<SkillComponent>()?.ClearAllEmitters(exceptTactical: false);

    public void ClearAllUnitSkills()
    {
        // Iterate over a copy, as clearing emitters removes units.
        foreach (var unit in World?.GetComponent<UnitComponent>()?.AllUnits.ToArray() ?? [])
        {
            unit.GetComponent<SkillComponent>()?.ClearAllEmitters(exceptTactical: false);
        }
    }

    /// <inheritdoc cref="XPlayUtility.GetDeviceBulletCount"/>
    public int GetDeviceBulletCount(int deviceId) => XPlayUtility.GetDeviceBulletCount(deviceId);

    /// <summary>Explosion diameter of a skill.</summary>
    public int GetBulletActionRange(int skillId) => GetSkillDataInt(skillId, AttributeTypeEnum.Device_RangeOfAction);

    /// <summary>Range or explosion diameter of a skill's first bullet. Returns 0 for other attributes.</summary>
    public int GetSkillDataInt(int skillId, AttributeTypeEnum attributeType) => attributeType switch
    {
        AttributeTypeEnum.Device_MaxShootRange => (int)(GetFirstBullet(skillId)?.maxDistance ?? 0),
        AttributeTypeEnum.Device_RangeOfAction => (int)(GetFirstBullet(skillId)?.actionRange ?? 0),
        _ => 0,
    };

    /// <summary>Range of a skill's first bullet. Returns 0 for other attributes.</summary>
    public float GetSkillDataFloat(int skillId, AttributeTypeEnum attributeType) =>
        attributeType == AttributeTypeEnum.Device_MaxShootRange ? GetFirstBullet(skillId)?.maxDistance ?? 0 : 0;

    /// <summary>Casts a skill with the test unit of the skill-test scene.</summary>
    public void RunSkillTest(int skillId, bool isPlay) =>
        Find(1002)?.GetComponent<SkillComponent>()?.UseSkill(
            deviceId: 0, skillId, isPlay, isForceLoad: true, default, null, muzzleIndex: 0, targetUnitId: 1001, null, null);

    /// <summary>Does nothing. Exists only for its callers.</summary>
    public void AutoGenerateSkillEmitterData()
    {
    }

    /// <summary>Starts playing a replay.</summary>
    public void StartReplay() => World?.GetComponent<ReplayComponent>()?.StartReplay();

    private static BulletData? GetFirstBullet(int skillId) =>
        XPlayUtility.GetEmitterData(skillId)?.mouths is [{ bullets: [var bullet, ..] }, ..] ? bullet : null;
}
