namespace FleetClient;

/// <summary>Object pools of buff effects by effect type.</summary>
public sealed class BuffEffectPool : BaseSingleton<BuffEffectPool>
{
    private readonly Dictionary<(BuffEffectTypeEnum, AttributeTypeEnum), ObjectPool<BaseBuffEffect, BuffRData>> pools = [];

    /// <summary>Takes an effect of the buff's type from its pool. Null for a type without an effect on the client.</summary>
    public BaseBuffEffect? Get(BuffRData record)
    {
        if (record.m_buffEffectType == BuffEffectTypeEnum.None || !Enum.IsDefined(record.m_buffEffectType))
        {
            return null;
        }

        var key = KeyOf(record);
        if (!pools.TryGetValue(key, out var pool))
        {
            pools[key] = pool = new ObjectPool<BaseBuffEffect, BuffRData>();
            pool.Init(nameof(BuffEffectPool), Create, static effect => effect.Recycle(), static idle =>
            {
                foreach (var effect in idle)
                {
                    effect.Destroy();
                }
            });
        }

        return pool.Get(record);
    }

    public void Release(BaseBuffEffect effect)
    {
        if (effect.GetBuffRData() is { } record && pools.TryGetValue(KeyOf(record), out var pool))
        {
            pool.Release(effect);
        }
    }

    public override void Destroy()
    {
        foreach (var pool in pools.Values)
        {
            pool.Destroy();
        }

        pools.Clear();
    }

    private static (BuffEffectTypeEnum, AttributeTypeEnum) KeyOf(BuffRData record) => (
        record.m_buffEffectType,
        record.m_buffEffectType == BuffEffectTypeEnum.Attribute ? record.m_buffEffectAttribute : AttributeTypeEnum.None);

    private static BaseBuffEffect Create(BuffRData record) => record.m_buffEffectType switch
    {
        BuffEffectTypeEnum.Attribute when record.m_buffEffectAttribute == AttributeTypeEnum.SP_Propulsion =>
            new SPSpeedUpBE(),
        BuffEffectTypeEnum.Invisibility => new InvisibilityBE(),
        BuffEffectTypeEnum.Ridicule => new RidiculeBE(),
        BuffEffectTypeEnum.SPForbiddenTransition => new SPForbiddenTransitionBE(),
        _ => new BaseBuffEffect(),
    };
}
