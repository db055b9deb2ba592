using System.Numerics;
using FleetClient;

namespace Orv;

// Skills: what flies of them, and what their files say.
public sealed partial class MonoBridge
{
    /// <summary>The shot that the camera follows; zero when there is none.</summary>
    public Vector3 GetSpecialBulletPos(int deviceId) =>
        World?.GetComponent<BulletManagerComponent>()?.specialBullet?.position ?? default;

    public void DestroyBullet(int entityId) =>
        World?.GetComponent<BulletManagerComponent>()?.ShootDown(Find(entityId));

    public void ClearAllEmitters(int unitId) =>
        Find(unitId)?.GetComponent<SkillComponent>()?.ClearAllEmitters(exceptTactical: false);

    public void ClearAllUnitSkills()
    {
        // Clearing ends units.
        foreach (var unit in World?.GetComponent<UnitComponent>()?.AllUnits.ToArray() ?? [])
        {
            unit.GetComponent<SkillComponent>()?.ClearAllEmitters(exceptTactical: false);
        }
    }

    /// <inheritdoc cref="XPlayUtility.GetDeviceBulletCount"/>
    public int GetDeviceBulletCount(int deviceId) => XPlayUtility.GetDeviceBulletCount(deviceId);

    /// <summary>How far around a hit a skill works.</summary>
    public int GetBulletActionRange(int skillId) => GetSkillDataInt(skillId, AttributeTypeEnum.Device_RangeOfAction);

    /// <summary>How far the first bullet of a skill flies, or works. 0 for any other attribute.</summary>
    public int GetSkillDataInt(int skillId, AttributeTypeEnum attributeType) => attributeType switch
    {
        AttributeTypeEnum.Device_MaxShootRange => (int)(GetFirstBullet(skillId)?.maxDistance ?? 0),
        AttributeTypeEnum.Device_RangeOfAction => (int)(GetFirstBullet(skillId)?.actionRange ?? 0),
        _ => 0,
    };

    /// <summary>How far the first bullet of a skill flies. 0 for any other attribute.</summary>
    public float GetSkillDataFloat(int skillId, AttributeTypeEnum attributeType) =>
        attributeType == AttributeTypeEnum.Device_MaxShootRange ? GetFirstBullet(skillId)?.maxDistance ?? 0 : 0;

    /// <summary>Lets the unit of the skill-test scene use a skill.</summary>
    public void RunSkillTest(int skillId, bool isPlay) =>
        Find(1002)?.GetComponent<SkillComponent>()?.UseSkill(
            deviceId: 0, skillId, isPlay, isForceLoad: true, default, null, muzzleIndex: 0, targetUnitId: 1001, null, null);

    /// <summary>Kept for those who call it; does nothing.</summary>
    public void AutoGenerateSkillEmitterData()
    {
    }

    /// <summary>A recorded battle begins to play.</summary>
    public void StartReplay() => World?.GetComponent<ReplayComponent>()?.StartReplay();

    private static BulletData? GetFirstBullet(int skillId) =>
        XPlayUtility.GetEmitterData(skillId)?.mouths is [{ bullets: [var bullet, ..] }, ..] ? bullet : null;
}
