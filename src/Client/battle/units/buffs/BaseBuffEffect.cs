using PB;

namespace FleetClient;

/// <summary>
/// Base class for the client-side effect of a buff on a unit. Shows the buff; derived classes add further effects. Pooled.
/// </summary>
public class BaseBuffEffect
{
    private readonly List<BuffCountData> stackRanges = [];
    private readonly List<ParticleEffectComp> particleEffects = [];
    private ParticleEffectComp? activeEffect;

    protected CombatUnit? m_ownerCU { get; private set; }

    protected BuffRData? m_buffRData { get; private set; }

    /// <summary>Name of the visual effect in the buff's table row, or an empty string.</summary>
    protected string EffectName => m_buffRData?.m_buffVisualEffectValue is [[var name, ..], ..] ? name : "";

    public virtual void Init(CombatUnit ownerUnit, BuffRData buffRData)
    {
        (m_ownerCU, m_buffRData) = (ownerUnit, buffRData);
        if (buffRData.m_buffVisualEffectType == BuffVisualEffectTypeEnum.BuffCount)
        {
            foreach (var row in buffRData.m_buffVisualEffectValue)
            {
                var stackRange = BuffCountData.Read(row);
                stackRanges.Add(stackRange);
                particleEffects.Add(CreateEffect(stackRange.m_effectRN));
            }

            RefreshBuffCount();
        }
        else if (buffRData.m_buffVisualEffectType == BuffVisualEffectTypeEnum.Normal && EffectName.Length > 0
            && buffRData.m_buffEffectAttribute != AttributeTypeEnum.SP_Propulsion)
        {
            particleEffects.Add(activeEffect = CreateEffect(EffectName));
            activeEffect.Play();
        }
    }

    public void Recycle() => Destroy();

    /// <summary>Reverts the effect of the buff. May be called twice when the pool is destroyed.</summary>
    public virtual void Destroy()
    {
        if (m_buffRData is { } buff)
        {
            BuffRDataPool.Instance.Release(buff);
        }

        (m_ownerCU, m_buffRData, activeEffect) = (null, null, null);
        foreach (var effect in particleEffects)
        {
            ParticleEffectPool.Instance.Release(effect);
        }

        particleEffects.Clear();
        stackRanges.Clear();
    }

    /// <summary>Updates the number of stacks and the end time.</summary>
    public virtual void Refresh(BuffData buffData)
    {
        if (m_buffRData is { } buff)
        {
            (buff.m_stackNum, buff.m_endTime) = (buffData.stackNum, buffData.expires);
            RefreshBuffCount();
        }
    }

    /// <summary>
    /// Restarts the visual effect for the current number of stacks. If there is none for it, the previous one continues.
    /// </summary>
    public void RefreshBuffCount()
    {
        var stackCount = m_buffRData?.m_stackNum ?? 0;
        for (var i = 0; i < stackRanges.Count; i++)
        {
            if (stackRanges[i].m_min <= stackCount && stackCount <= stackRanges[i].m_max)
            {
                activeEffect?.Stop();
                activeEffect = particleEffects[i];
                activeEffect.Play();
                return;
            }
        }
    }

    /// <summary>Hides the visual effect. The buff remains active.</summary>
    public void Hide() => activeEffect?.Stop();

    public void Show() => activeEffect?.Play();

    public BuffEffectTypeEnum GetBuffEffectType() => m_buffRData?.m_buffEffectType ?? BuffEffectTypeEnum.None;

    public AttributeTypeEnum GetBuffEffectAttribute() => m_buffRData?.m_buffEffectAttribute ?? AttributeTypeEnum.None;

    public BuffRData? GetBuffRData() => m_buffRData;

    public BuffSubTypeEnum GetBuffSubType() => m_buffRData?.m_subType ?? BuffSubTypeEnum.Other;

    private ParticleEffectComp CreateEffect(string effectName) => ParticleEffectPool.Instance.Get(
        m_ownerCU!.RootTran, effectName, ResPathTypeEnum.BattleBuff,
        m_buffRData!.m_buffVisualEffectDiameter is > 0 and var diameter
            ? diameter : BattleUtil.GetEffectScaleParamBySPType(m_ownerCU.EntityType));
}
