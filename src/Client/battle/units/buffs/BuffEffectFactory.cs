using PB;

namespace FleetClient;

/// <summary>Makes buffs work on units, and ends them.</summary>
public static class BuffEffectFactory
{
    /// <summary>None for a buff that the tables don't know, or of a kind that does nothing here.</summary>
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
