namespace FleetClient;

/// <summary>Object on a dungeon map, such as a gate or a planet.</summary>
[ScriptRow]
public sealed partial class DungeonElementTData
{
    public readonly int m_id, m_elementId;
    public readonly string? m_name, m_info;
    public readonly int m_elementType;
    public readonly string? m_model, m_icon;
    public readonly int m_level;
    public readonly int[][]? m_goods;
    public readonly int m_goodsMaxNum;
    public readonly int[]? m_goodsTips, m_spaceships;
    public readonly int m_tab, m_battleCoin, m_gveScore, m_legionMoney;
    public readonly int[][]? m_firstKillReward;
    public readonly int m_shipyardNum, m_anchorDistance, m_innerDistance, m_attackDistance, m_difficultyGroupId;
}

[ScriptPort]
public interface DungeonElementStorageI
{
    DungeonElementTData? GetData(int elementId);
}

/// <summary>Reads the objects of dungeon maps from the Lua scripts.</summary>
public sealed class DungeonElementStorage : ScriptStorage<DungeonElementStorage, DungeonElementStorageI>
{
    public DungeonElementTData? GetData(int elementId) => Port?.GetData(elementId);
}
