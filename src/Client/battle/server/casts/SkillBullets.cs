using PB;

namespace FleetClient;

/// <summary>Numbers the shots of a cast before they fly, with all that they will break up into.</summary>
internal static class SkillBullets
{
    public static void Add(BaseDevice device, List<FightBullet> bullets)
    {
        Add(device, device.GetSkillNum(), bullets);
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
