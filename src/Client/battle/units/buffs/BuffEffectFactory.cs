using PB;

namespace FleetClient;

/// <summary>Creates and releases effects of buffs.</summary>
public static class BuffEffectFactory
{
    /// <summary>Gets the effect of a buff on a unit. Null if the buff is unknown or has no effect on the client.</summary>
    public static BaseBuffEffect? GetBuffEffect(CombatUnit ownerUnit, BuffData buffData)
    {
        if (BuffRDataPool.Instance.Get(buffData) is not { } buff)
        {
            return null;
        }

        var effect = BuffEffectPool.Instance.Get(buff);
        if (effect is null)
        {
            BuffRDataPool.Instance.Release(buff);
        }

        effect?.Init(ownerUnit, buff);
        return effect;
    }

    public static void Release(BaseBuffEffect effect) => BuffEffectPool.Instance.Release(effect);
}
