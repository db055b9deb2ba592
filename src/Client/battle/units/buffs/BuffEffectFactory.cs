using PB;

namespace FleetClient;

/// <summary>Creates and releases effects of buffs.</summary>
public static class BuffEffectFactory
{
    /// <summary>Gets the effect of a buff on a unit. Null if the buff is unknown or has no effect on the client.</summary>
    public static BaseBuffEffect? GetBuffEffect(CombatUnit ownerCU, BuffData buffData)
    {
        if (BuffRDataPool.Instance.Get(buffData) is not { } record)
        {
            return null;
        }

        var effect = BuffEffectPool.Instance.Get(record);
        if (effect is null)
        {
            BuffRDataPool.Instance.Release(record);
        }

        effect?.Init(ownerCU, record);
        return effect;
    }

    public static void Release(BaseBuffEffect effect) => BuffEffectPool.Instance.Release(effect);
}
