/*
 * Holds the map layouts that dungeon definitions refer to by template id. DungeonTemplateStorage
 * relays the id to its Port and returns null if there is no port or no result.
 */
namespace FleetClient;

/// <summary>Map layout of a dungeon.</summary>
[ScriptRow]
public sealed partial class DungeonTemplateTData
{
    public readonly int m_id, m_templateId;
    public readonly string? m_mapIcon;
    public readonly int[]? m_battleMapRI;
    public readonly string[]? m_sceneRNs;
    public readonly int m_length, m_width;
    /// <summary>
    /// Each of these lists can be null, and the inner arrays can differ in length, so check both
    /// before indexing.
    /// </summary>
    public readonly int[][]? m_entranceList, m_resourcesList, m_enemyList, m_npcFleetArea, m_sceneElementList,
        m_circleMapParam;
    public readonly int m_circleBorderLine;
    public readonly int[][]? m_circleLine;
}

[ScriptPort]
public interface DungeonTemplateStorageI
{
    DungeonTemplateTData? GetData(int templateId);
}

/// <summary>Reads dungeon map layouts from the Lua scripts.</summary>
public sealed class DungeonTemplateStorage : ScriptStorage<DungeonTemplateStorage, DungeonTemplateStorageI>
{
    public DungeonTemplateTData? GetData(int templateId) => Port?.GetData(templateId);
}
