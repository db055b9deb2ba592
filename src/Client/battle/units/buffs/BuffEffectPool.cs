/*
 * Keeps one pool per key of effect type and attribute, created on first use, so that a reused
 * effect has the class its buff needs. BuffEffectFactory takes effects from here and initialises
 * them, and Release finds the pool again through the buff data the effect still holds.
 */
namespace FleetClient;

/// <summary>Object pools of buff effects by effect type.</summary>
public sealed class BuffEffectPool : BaseSingleton<BuffEffectPool>
{
    private readonly Dictionary<(BuffEffectTypeEnum, AttributeTypeEnum), ObjectPool<BaseBuffEffect, BuffRData>> effectPools = [];

    /// <summary>Takes an effect of the buff's type from its pool. Null for a type without an effect on the client.</summary>
    public BaseBuffEffect? Get(BuffRData buff)
    {
        if (buff.m_buffEffectType == BuffEffectTypeEnum.None || !Enum.IsDefined(buff.m_buffEffectType))
        {
            return null;
        }

        var key = GetPoolKey(buff);
        if (!effectPools.TryGetValue(key, out var pool))
        {
            effectPools[key] = pool = new ObjectPool<BaseBuffEffect, BuffRData>();
            // Recycling and destruction both end in the effect's Destroy, which reverts it and
            // clears its buff data.
            pool.Init(nameof(BuffEffectPool), Create, static effect => effect.Recycle(), static idleEffects =>
            {
                foreach (var effect in idleEffects)
                {
                    effect.Destroy();
                }
            });
        }

        return pool.Get(buff);
    }

    public void Release(BaseBuffEffect effect)
    {
        // The key comes from the buff data, so an effect that has already been recycled has none
        // and is ignored.
        if (effect.GetBuffRData() is { } buff && effectPools.TryGetValue(GetPoolKey(buff), out var pool))
        {
            pool.Release(effect);
        }
    }

    public override void Destroy()
    {
        foreach (var pool in effectPools.Values)
        {
            pool.Destroy();
        }

        effectPools.Clear();
    }

    /// <summary>
    /// The attribute counts only for attribute buffs, as Create picks SPSpeedUpBE by it. With the
    /// type alone, a propulsion buff could get a pooled BaseBuffEffect.
    /// </summary>
    private static (BuffEffectTypeEnum, AttributeTypeEnum) GetPoolKey(BuffRData buff) => (
        buff.m_buffEffectType,
        buff.m_buffEffectType == BuffEffectTypeEnum.Attribute ? buff.m_buffEffectAttribute : AttributeTypeEnum.None);

    /// <summary>
    /// Other types still get a plain effect, since SPBuffComp reads states such as DisableAllDevice
    /// from it.
    /// </summary>
    private static BaseBuffEffect Create(BuffRData buff) => buff.m_buffEffectType switch
    {
        BuffEffectTypeEnum.Attribute when buff.m_buffEffectAttribute == AttributeTypeEnum.SP_Propulsion =>
            new SPSpeedUpBE(),
        BuffEffectTypeEnum.Invisibility => new InvisibilityBE(),
        BuffEffectTypeEnum.Ridicule => new RidiculeBE(),
        BuffEffectTypeEnum.SPForbiddenTransition => new SPForbiddenTransitionBE(),
        _ => new BaseBuffEffect(),
    };
}
