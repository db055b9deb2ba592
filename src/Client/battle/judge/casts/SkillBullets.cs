using Orv;
using PB;

namespace FleetClient;

/// <summary>
/// Assigns entity ids to all projectiles of a cast before they are fired, including those of follow-up emitters. Pools their
/// data.
/// </summary>
internal sealed class SkillBullets
{
    private readonly Stack<FightBullet> idle = [];

    /// <summary>Idle data of projectiles that can be shot down.</summary>
    private readonly Stack<FightBullet> idleTargets = [];

    public void Add(BaseDevice device, List<FightBullet> bullets)
    {
        Add(device, device.GetSkillNum(), bullets);
        AddRelays(device, bullets);
    }

    public void TakeBack(List<FightBullet> bullets)
    {
        foreach (var bullet in bullets)
        {
            TakeBack(bullet.child);
            (bullet.@base!.attrs.Count > 0 ? idleTargets : idle).Push(bullet);
        }

        bullets.Clear();
    }

    /// <summary>
    /// Adds the projectiles of follow-up emitters as children of the first projectile. There are at most two levels.
    /// </summary>
    private void AddRelays(BaseDevice device, List<FightBullet> bullets)
    {
        var skillId = device.m_deviceRData.m_deviceSkillRenderRData?.m_skillRenderId ?? 0;
        var emitter = XPlayUtility.GetEmitterDataBySkillId(skillId);
        for (var level = 0; level < 2 && emitter?.emitterType == EEmitterType.Relay && bullets.Count > 0; level++)
        {
            emitter = XPlayUtility.GetEmitterData(emitter.nextEmitterId);
            bullets = bullets[0].child;
            foreach (var mouth in emitter?.mouths ?? [])
            {
                Add(device, mouth.GetBulletCount(), bullets);
            }
        }
    }

    private void Add(BaseDevice device, int count, List<FightBullet> bullets)
    {
        var maxHp = device.GetAttribute(AttributeTypeEnum.Device_BulleMaxHp);
        for (var i = 0; i < count; i++)
        {
            var bullet = (maxHp > 0 ? idleTargets : idle).TryPop(out var used) ? used : Create(isTarget: maxHp > 0);
            bullet.@base!.entityId = EntityIdManager.Instance.GetEntityId();
            foreach (var points in bullet.@base.attrs)
            {
                points.value = maxHp; // starts with full hit points
            }

            bullets.Add(bullet);
        }
    }

    private static FightBullet Create(bool isTarget) => new()
    {
        @base = new FightObject
        {
            attrs = isTarget
                ? [
                    new() { id = (int)AttributeTypeEnum.Device_BulleMaxHp },
                    new() { id = (int)AttributeTypeEnum.SP_StructureHp },
                ]
                : [],
        },
    };
}
