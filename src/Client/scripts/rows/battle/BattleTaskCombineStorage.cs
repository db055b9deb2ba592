namespace FleetClient;

/// <summary>Group of missions, and the missions that end the battle.</summary>
[ScriptRow]
public sealed partial class BattleTaskCombineTData
{
    public readonly int m_id, m_battleTaskCombineType, m_targetExecuteType;
    public readonly int[]? m_targetList, m_battleEndList;
}

[ScriptPort]
public interface BattleTaskCombineStorageI
{
    BattleTaskCombineTData? GetData(int id);
}

/// <summary>Reads mission groups from the Lua scripts.</summary>
public sealed class BattleTaskCombineStorage : ScriptStorage<BattleTaskCombineStorage, BattleTaskCombineStorageI>
{
    public BattleTaskCombineTData? GetData(int id) => Port?.GetData(id);
}
