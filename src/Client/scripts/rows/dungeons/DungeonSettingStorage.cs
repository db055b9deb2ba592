/*
 * Holds the rules of a dungeon and looks them up by dungeon id through the script port, with null
 * if there is no port or no result. The map layout isn't part of the row, which lists template ids
 * instead.
 */
namespace FleetClient;

/// <summary>Dungeon definition with its rules.</summary>
[ScriptRow]
public sealed partial class DungeonSettingTData
{
    public readonly int m_id, m_dungeonId, m_dungeonSubType, m_dungeonDifficulty;
    public readonly string? m_desc;
    public readonly int[][]? m_unlockCondition, m_createCost;
    public readonly int m_maxFleetNum, m_time;
    public readonly int[]? m_resourcesPreview;
    public readonly int m_mapGenerateType;
    /// <summary>
    /// DungeonTemplateStorage takes one template id per call, so look up each entry separately. The
    /// list can be null.
    /// </summary>
    public readonly int[]? m_templateIdList;
    public readonly int m_canAttackOtherTeam;
}

[ScriptPort]
public interface DungeonSettingStorageI
{
    DungeonSettingTData? GetData(int dungeonId);
}

/// <summary>Reads dungeon definitions from the Lua scripts.</summary>
public sealed class DungeonSettingStorage : ScriptStorage<DungeonSettingStorage, DungeonSettingStorageI>
{
    public DungeonSettingTData? GetData(int dungeonId) => Port?.GetData(dungeonId);
}
