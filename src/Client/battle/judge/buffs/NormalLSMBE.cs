namespace FleetClient;

/// <summary>
/// Changes an attribute of the ship while the buff lasts. The change is calculated from the initial value, so that several
/// buffs add up. Buffs without an attribute have no effect here; the client handles them.
/// </summary>
public sealed class NormalLSMBE : LSMBaseBuffEffect
{
    private const float TenThousand = 10000f;

    /// <summary>Current change of the attribute.</summary>
    private int currentChange;

    public NormalLSMBE(LSMSpaceship ownerShip, BuffTData buffTData, int sourceShipId)
        : base(ownerShip, buffTData, sourceShipId)
    {
        ChangeAttribute();
        if (buffTData.m_time > 0)
        {
            StartTimer(0);
        }
    }

    /// <summary>Attribute that the buff changes, or None.</summary>
    private AttributeTypeEnum Attribute =>
        m_buffTData.m_buffId is BattleDefine.BuffId_ShieldBreak_01 or BattleDefine.BuffId_SPPart_BackBreak_01
            ? AttributeTypeEnum.SP_Propulsion
            : (BuffEffectTypeEnum)m_buffTData.m_buffEffectType == BuffEffectTypeEnum.Attribute
                ? (AttributeTypeEnum)m_buffTData.m_buffEffectAttribute : AttributeTypeEnum.None;

    public override void Reset()
    {
        Change(0);
        End();
    }

    protected override void TWCB(bool isOver) => Reset();

    private void ChangeAttribute()
    {
        if (Attribute is not AttributeTypeEnum.None and var type)
        {
            Change(CalculateChange(m_ownerLSMSP.GetInitAttribute(type)));
        }
        else if (!Enum.IsDefined((BuffEffectTypeEnum)m_buffTData.m_buffEffectType))
        {
            JudgeLog.LogErrorOnce(
                $"LS BuffEffect Attribute : can not find data : m_buffId({m_buffTData.m_buffId}) : "
                + $"m_buffEffectType({m_buffTData.m_buffEffectType})");
        }
    }

    private void Change(int value)
    {
        if (value != currentChange)
        {
            m_ownerLSMSP.SetCurAttribute(Attribute, m_ownerLSMSP.GetCurAttribute(Attribute) + value - currentChange);
            currentChange = value;
        }
    }

    private int CalculateChange(int initialValue) => m_buffTData.m_buffId switch
    {
        BattleDefine.BuffId_ShieldBreak_01 => -initialValue,
        BattleDefine.BuffId_SPPart_BackBreak_01 =>
            (int)((1 - MathF.Abs(m_buffTData.m_buffEffectValue) / TenThousand) * initialValue) - initialValue,
        _ => m_buffTData.m_buffEffectValue,
    };
}
