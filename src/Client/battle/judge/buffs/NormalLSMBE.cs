namespace FleetClient;

/// <summary>
/// Changes an attribute of the ship while it lasts, beside all others that do. How much goes by what the ship had at the
/// beginning of the battle. Other kinds only exist, and the client sees to the rest.
/// </summary>
public sealed class NormalLSMBE : LSMBaseBuffEffect
{
    private const float TenThousand = 10000f;

    /// <summary>What it adds now.</summary>
    private int change;

    public NormalLSMBE(LSMSpaceship ownerLSMSP, BuffTData buffTData, int releaseEI)
        : base(ownerLSMSP, buffTData, releaseEI)
    {
        ChangeAttribute();
        if (buffTData.m_time > 0)
        {
            StartTimer(0);
        }
    }

    /// <summary>What it changes, or none.</summary>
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
            Change(Measure(m_ownerLSMSP.GetInitAttribute(type)));
        }
        else if (!Enum.IsDefined((BuffEffectTypeEnum)m_buffTData.m_buffEffectType))
        {
            JudgeLog.Report(
                $"LS BuffEffect Attribute : can not find data : m_buffId({m_buffTData.m_buffId}) : "
                + $"m_buffEffectType({m_buffTData.m_buffEffectType})");
        }
    }

    private void Change(int value)
    {
        if (value != change)
        {
            m_ownerLSMSP.SetCurAttribute(Attribute, m_ownerLSMSP.GetCurAttribute(Attribute) + value - change);
            change = value;
        }
    }

    private int Measure(int initial) => m_buffTData.m_buffId switch
    {
        BattleDefine.BuffId_ShieldBreak_01 => -initial,
        BattleDefine.BuffId_SPPart_BackBreak_01 =>
            (int)((1 - MathF.Abs(m_buffTData.m_buffEffectValue) / TenThousand) * initial) - initial,
        _ => m_buffTData.m_buffEffectValue,
    };
}
