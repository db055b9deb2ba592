using Orv;
using PB;

namespace FleetClient;

/// <summary>Numbers the shots of a cast before they fly, with all that they will break up into.</summary>
internal static class SkillBullets
{
    public static void Add(BaseDevice device, List<FightBullet> bullets)
    {
        Add(device, device.GetSkillNum(), bullets);
        AddRelays(device, bullets);
    }

    /// <summary>Those of a relay are kept by the first shot before it; there are two relays at most.</summary>
    private static void AddRelays(BaseDevice device, List<FightBullet> bullets)
    {
        var skillId = device.m_deviceRData.m_deviceSkillRenderRData?.m_skillRenderId ?? 0;
        var emitter = XPlayUtility.GetEmitterDataBySkillId(skillId);
        for (var level = 0; level < 2 && emitter?.emitterType == EEmitterType.Relay && bullets.Count > 0; level++)
        {
            emitter = XPlayUtility.GetEmitterData(emitter.nextEmitterId);
            bullets = bullets[0].child;
            Add(device, emitter?.mouths.Sum(static mouth => mouth.GetBulletCount()) ?? 0, bullets);
        }
    }

    private static void Add(BaseDevice device, int count, List<FightBullet> bullets)
    {
        var maxHp = device.GetAttribute(AttributeTypeEnum.Device_BulleMaxHp);
        for (var i = 0; i < count; i++)
        {
            var thing = new FightObject { entityId = EntityIdManager.Instance.GetEntityId() };
            if (maxHp > 0)
            {
                // It can be shot down, and begins whole.
                thing.attrs.Add(new PB.Attribute { id = (int)AttributeTypeEnum.Device_BulleMaxHp, value = maxHp });
                thing.attrs.Add(new PB.Attribute { id = (int)AttributeTypeEnum.SP_StructureHp, value = maxHp });
            }

            bullets.Add(new FightBullet { @base = thing });
        }
    }
}
