using PB;

namespace FleetClient;

/// <summary>Data of a buff on a unit. Pooled: call <see cref="Init"/> before reuse.</summary>
public sealed class BuffRData
{
    public BuffRData()
    {
    }

    public BuffRData(BuffTData row, BuffData message) => Init(row, message);

    public BuffTData? m_buffTData { get; private set; }

    public BuffData? m_buffData { get; private set; }

    public int m_id => m_buffTData?.m_id ?? 0;

    public int m_buffId => m_buffTData?.m_buffId ?? 0;

    public string m_buffInfo => m_buffTData?.m_buffInfo ?? "";

    public string m_buffIconRN => m_buffTData?.m_buffIconRN ?? "";

    /// <summary>1 if the HUD shows the buff's icon.</summary>
    public int m_showIcon => m_buffTData?.m_showIcon ?? 0;

    public int m_buffEffectRI => m_buffTData?.m_buffEffectRI ?? 0;

    public int m_mainType => m_buffTData?.m_mainType ?? 0;

    public BuffSubTypeEnum m_subType => (BuffSubTypeEnum)(m_buffTData?.m_subType ?? 0);

    public BuffEffectTypeEnum m_buffEffectType =>
        (BuffEffectTypeEnum?)m_buffTData?.m_buffEffectType ?? BuffEffectTypeEnum.None;

    public int m_buffEffectValue => m_buffTData?.m_buffEffectValue ?? 0;

    public AttributeTypeEnum m_buffEffectAttribute => (AttributeTypeEnum)(m_buffTData?.m_buffEffectAttribute ?? 0);

    /// <summary>Duration of the buff in milliseconds.</summary>
    public float m_time => m_buffTData?.m_time ?? 0;

    public int m_interval => m_buffTData?.m_interval ?? 0;

    public int m_maxNum => m_buffTData?.m_maxNum ?? 0;

    public int m_addType => m_buffTData?.m_addType ?? 0;

    public int m_workType => m_buffTData?.m_workType ?? 0;

    public int m_endType => m_buffTData?.m_endType ?? 0;

    public int m_clearType => m_buffTData?.m_clearType ?? 0;

    public int m_buffGroup => m_buffTData?.m_buffGroup ?? 0;

    public BuffVisualEffectTypeEnum m_buffVisualEffectType =>
        (BuffVisualEffectTypeEnum)(m_buffTData?.m_buffVisualEffectType ?? 0);

    public string[][] m_buffVisualEffectValue => m_buffTData?.m_buffVisualEffectValue ?? [];

    public int m_buffVisualEffectDiameter => m_buffTData?.m_buffVisualEffectDiameter ?? 0;

    public int m_stackNum { get; set; }

    /// <summary>End of the buff in milliseconds of battle time.</summary>
    public long m_endTime { get; set; }

    public int m_releaseShipId { get; set; }

    public void Init(BuffTData row, BuffData message)
    {
        (m_buffTData, m_buffData) = (row, message);
        (m_stackNum, m_endTime, m_releaseShipId) = (message.stackNum, message.expires, message.releaseShipId);
    }

    /// <summary>Does nothing, as <see cref="Init"/> overwrites everything.</summary>
    public void Recycle()
    {
    }

    /// <summary>Does nothing, as there are no resources to release.</summary>
    public void Destroy()
    {
    }
}
