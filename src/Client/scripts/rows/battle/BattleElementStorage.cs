/*
 * Looks up one battlefield object by its element id. BattleElementStorage passes the id to its
 * Port and hands back the port's result unchanged, so null means either that there is no port or
 * that the port returned null. Callers must check for null before they read a row.
 */
using System.Numerics;

namespace FleetClient;

/// <summary>Object on the battlefield that isn't a ship, such as an asteroid.</summary>
[ScriptRow]
public sealed partial class BattleElementTData
{
    public readonly int m_id, m_elementId, m_entityType;
    public readonly int[]? m_effectET;
    public readonly int m_maxHp, m_damagePercent, m_areaRange;
    public readonly int[]? m_areaBuff;
    public readonly int m_buffInterval;
    public readonly string? m_skillRN, m_explosionEffectRN, m_explosionEffectRN2, m_areaEffectRN, m_explosionAudioRN;
    /// <summary>
    /// A Vector3 is a struct and never null, so a value that was never set reads as zero on each
    /// axis.
    /// </summary>
    public readonly Vector3 m_scalingFactors;
    public readonly int m_lifeDistance, m_lifeTime;
}

[ScriptPort]
public interface BattleElementStorageI
{
    /// <summary>
    /// Returns a single row, in spite of the plural name.
    /// </summary>
    BattleElementTData? GetDatasByElementId(int elementId);
}

/// <summary>Reads battlefield objects from the Lua scripts.</summary>
public sealed class BattleElementStorage : ScriptStorage<BattleElementStorage, BattleElementStorageI>
{
    public BattleElementTData? GetDatasByElementId(int elementId) => Port?.GetDatasByElementId(elementId);
}
