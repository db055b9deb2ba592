using PB;

namespace FleetClient;

/// <summary>A buff as it shows on a unit. Heirs do more than show.</summary>
public class BaseBuffEffect
{
    protected CombatUnit? m_ownerCU { get; private set; }

    protected BuffRData? m_buffRData { get; private set; }

    public virtual void Init(CombatUnit ownerCU, BuffRData buffRData) =>
        (m_ownerCU, m_buffRData) = (ownerCU, buffRData);

    public virtual void Recycle() => Destroy();

    public virtual void Destroy()
    {
        if (m_buffRData is { } record)
        {
            BuffRDataPool.Instance.Release(record);
        }

        (m_ownerCU, m_buffRData) = (null, null);
    }

    /// <summary>Takes over how often and how long it works.</summary>
    public void Refresh(BuffData buffData)
    {
    }

    public void RefreshBuffCount()
    {
    }

    public BuffEffectTypeEnum GetBuffEffectType() => m_buffRData?.m_buffEffectType ?? BuffEffectTypeEnum.None;

    public AttributeTypeEnum GetBuffEffectAttribute() => m_buffRData?.m_buffEffectAttribute ?? AttributeTypeEnum.None;

    public BuffRData? GetBuffRData() => m_buffRData;

    public BuffSubTypeEnum GetBuffSubType() => m_buffRData?.m_subType ?? BuffSubTypeEnum.Other;
}
