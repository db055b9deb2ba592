using Orv;
using PB;

namespace FleetClient;

/// <summary>
/// Assigns entity ids to all projectiles of a cast before they are fired, including those of follow-up emitters. Pools their
/// data.
/// </summary>
internal sealed class CastBulletAllocator
{
    private readonly Stack<FightBullet> idleBullets = [];

    /// <summary>Idle data of projectiles that can be shot down.</summary>
    private readonly Stack<FightBullet> idleDestructibles = [];

    public void Add(BaseDevice device, List<FightBullet> bullets)
    {
        Add(device, device.GetSkillNum(), bullets);
        AddFollowUpBullets(device, bullets);
    }

    public void Release(List<FightBullet> bullets)
    {
        foreach (var bullet in bullets)
        {
            Release(bullet.child);
            (bullet.@base!.attrs.Count > 0 ? idleDestructibles : idleBullets).Push(bullet);
        }

        bullets.Clear();
    }

    /// <summary>
    /// Adds the projectiles of follow-up emitters as children of the first projectile. There are at most two levels.
    /// </summary>
    private void AddFollowUpBullets(BaseDevice device, List<FightBullet> bullets)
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
            var bullet = (maxHp > 0 ? idleDestructibles : idleBullets).TryPop(out var idleBullet) ? idleBullet
                : Create(isDestructible: maxHp > 0);
            bullet.@base!.entityId = EntityIdManager.Instance.GetEntityId();
            foreach (var hitPoints in bullet.@base.attrs)
            {
                hitPoints.value = maxHp; // starts with full hit points
            }

            bullets.Add(bullet);
        }
    }

    private static FightBullet Create(bool isDestructible) => new()
    {
        @base = new FightObject
        {
            attrs = isDestructible
                ? [
                    new() { id = (int)AttributeTypeEnum.Device_BulleMaxHp },
                    new() { id = (int)AttributeTypeEnum.SP_StructureHp },
                ]
                : [],
        },
    };
}
