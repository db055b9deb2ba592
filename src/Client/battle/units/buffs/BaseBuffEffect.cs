using PB;

namespace FleetClient;

/// <summary>
/// Base class for the client-side effect of a buff on a unit. Shows the buff; derived classes add further effects. Pooled.
/// </summary>
public class BaseBuffEffect
{
    private readonly List<BuffCountData> buffCountDatas = [];
    private readonly List<ParticleEffectComp> pecs = [];
    private ParticleEffectComp? pec;

    protected CombatUnit? m_ownerCU { get; private set; }

    protected BuffRData? m_buffRData { get; private set; }

    /// <summary>Name of the visual effect in the buff's table row, or an empty string.</summary>
    protected string EffectRN => m_buffRData?.m_buffVisualEffectValue is [[var name, ..], ..] ? name : "";

    public virtual void Init(CombatUnit ownerCU, BuffRData buffRData)
    {
        (m_ownerCU, m_buffRData) = (ownerCU, buffRData);
        if (buffRData.m_buffVisualEffectType == BuffVisualEffectTypeEnum.BuffCount)
        {
            foreach (var row in buffRData.m_buffVisualEffectValue)
            {
                var band = BuffCountData.Read(row);
                buffCountDatas.Add(band);
                pecs.Add(CreateEffect(band.m_effectRN));
            }

            RefreshBuffCount();
        }
        else if (buffRData.m_buffVisualEffectType == BuffVisualEffectTypeEnum.Normal && EffectRN.Length > 0
            && buffRData.m_buffEffectAttribute != AttributeTypeEnum.SP_Propulsion)
        {
            pecs.Add(pec = CreateEffect(EffectRN));
            pec.Play();
        }
    }

    public void Recycle() => Destroy();

    /// <summary>Reverts the effect of the buff. May be called twice when the pool is destroyed.</summary>
    public virtual void Destroy()
    {
        if (m_buffRData is { } record)
        {
            BuffRDataPool.Instance.Release(record);
        }

        (m_ownerCU, m_buffRData, pec) = (null, null, null);
        foreach (var effect in pecs)
        {
            ParticleEffectPool.Instance.Release(effect);
        }

        pecs.Clear();
        buffCountDatas.Clear();
    }

    /// <summary>Updates the number of stacks and the end time.</summary>
    public virtual void Refresh(BuffData buffData)
    {
        if (m_buffRData is { } record)
        {
            (record.m_stackNum, record.m_endTime) = (buffData.stackNum, buffData.expires);
            RefreshBuffCount();
        }
    }

    /// <summary>
    /// Restarts the visual effect for the current number of stacks. If there is none for it, the previous one continues.
    /// </summary>
    public void RefreshBuffCount()
    {
        var count = m_buffRData?.m_stackNum ?? 0;
        for (var i = 0; i < buffCountDatas.Count; i++)
        {
            if (buffCountDatas[i].m_min <= count && count <= buffCountDatas[i].m_max)
            {
                pec?.Stop();
                pec = pecs[i];
                pec.Play();
                return;
            }
        }
    }

    /// <summary>Hides the visual effect. The buff remains active.</summary>
    public void Hide() => pec?.Stop();

    public void Show() => pec?.Play();

    public BuffEffectTypeEnum GetBuffEffectType() => m_buffRData?.m_buffEffectType ?? BuffEffectTypeEnum.None;

    public AttributeTypeEnum GetBuffEffectAttribute() => m_buffRData?.m_buffEffectAttribute ?? AttributeTypeEnum.None;

    public BuffRData? GetBuffRData() => m_buffRData;

    public BuffSubTypeEnum GetBuffSubType() => m_buffRData?.m_subType ?? BuffSubTypeEnum.Other;

    private ParticleEffectComp CreateEffect(string effectRN) => ParticleEffectPool.Instance.Get(
        m_ownerCU!.RootTran, effectRN, ResPathTypeEnum.BattleBuff,
        m_buffRData!.m_buffVisualEffectDiameter is > 0 and var diameter
            ? diameter : BattleUtil.GetEffectScaleParamBySPType(m_ownerCU.EntityType));
}
