/*
 * Describes buffs and looks them up by buff id. BuffStorage only relays the call to its Port, and
 * the result is null if there is no port or the port returns null.
 */
namespace FleetClient;

/// <summary>Buff or debuff: its effect, duration and appearance.</summary>
[ScriptRow]
public sealed partial class BuffTData
{
    /// <summary>
    /// A row has two ids. Lookups take the buff id, so don't pass m_id to GetDataByBuffId.
    /// </summary>
    public readonly int m_id, m_buffId;
    public readonly string? m_buffName, m_buffInfo, m_buffIconRN;
    public readonly int m_showIcon, m_buffEffectRI, m_mainType, m_subType, m_buffEffectType, m_buffEffectValue,
        m_buffEffectAttribute, m_time, m_interval, m_maxNum, m_addType, m_workType, m_endType, m_clearType,
        m_buffGroup, m_buffVisualEffectType;
    /// <summary>
    /// The outer array can be null, and its inner arrays can differ in length.
    /// </summary>
    public readonly string[][]? m_buffVisualEffectValue;
    public readonly int m_buffVisualEffectDiameter;
}

[ScriptPort]
public interface BuffStorageI
{
    BuffTData? GetDataByBuffId(int buffId);
}

/// <summary>Reads buffs from the Lua scripts.</summary>
public sealed class BuffStorage : ScriptStorage<BuffStorage, BuffStorageI>
{
    public BuffTData? GetDataByBuffId(int buffId) => Port?.GetDataByBuffId(buffId);
}
