namespace FleetClient;

/// <summary>True if the elapsed or remaining fight time in seconds is within the limits.</summary>
public sealed class TimeCond : ConditionalCus
{
    public TimeCondTypeEnum m_timeCondType { get; set; }

    public float m_minValue { get; set; }

    public float m_maxValue { get; set; }

    protected override bool Execute(Spaceship ownerSP)
    {
        var time = m_timeCondType switch
        {
            TimeCondTypeEnum.CumulativeTime => BattleTimeManager.Instance.GetFightingCumulativeTime(),
            TimeCondTypeEnum.RemainingTime => BattleTimeManager.Instance.GetFightingRemainTime(),
            _ => 0,
        };
        return m_minValue < time && time < m_maxValue;
    }
}
