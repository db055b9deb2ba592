namespace FleetClient;

/// <summary>A buff or debuff: what it changes, for how long, and how it shows.</summary>
[ScriptRow]
public sealed partial class BuffTData
{
    public readonly int m_id, m_buffId;
    public readonly string? m_buffName, m_buffInfo, m_buffIconRN;
    public readonly int m_showIcon, m_buffEffectRI, m_mainType, m_subType, m_buffEffectType, m_buffEffectValue,
        m_buffEffectAttribute, m_time, m_interval, m_maxNum, m_addType, m_workType, m_endType, m_clearType,
        m_buffGroup, m_buffVisualEffectType;
    public readonly string[][]? m_buffVisualEffectValue;
    public readonly int m_buffVisualEffectDiameter;
}

[ScriptPort]
public interface BuffStorageI
{
    BuffTData? GetDataByBuffId(int id);
}

/// <summary>Asks the scripts for buffs.</summary>
public sealed class BuffStorage : ScriptStorage<BuffStorage, BuffStorageI>
{
    public BuffTData? GetDataByBuffId(int id) => Port?.GetDataByBuffId(id);
}
