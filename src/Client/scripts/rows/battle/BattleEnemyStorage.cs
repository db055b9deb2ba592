using System.Numerics;

namespace FleetClient;

/// <summary>Ship in an enemy plan, which lists the opponents of a battle.</summary>
[ScriptRow]
public sealed partial class BattleEnemyTData
{
    public int Id { get; }
    public int EnemyPlanId { get; }
    public int GroupId { get; }
    public int SpaceshipOrder { get; }
    public int SpaceshipId { get; }
    public Vector3 SpaceshipPosition { get; }
    public Vector3 SpaceshipDirection { get; }
    public bool IsNeutral { get; }
    public int Probability { get; }
    public int GroupMaxNum { get; }
    public NpcSPEquipCondCombineTypeEnum EnterConditionType { get; }
    public List<List<int>>? EnterConditionDetail { get; }
    public readonly string? m_spAIRN;
}

[ScriptPort]
public interface BattleEnemyStorageI
{
    List<BattleEnemyTData>? GetDatasByEnemyPlanId(int enemyPlanId);
}

/// <summary>Reads the ships of enemy plans from the Lua scripts.</summary>
public sealed class BattleEnemyStorage : ScriptStorage<BattleEnemyStorage, BattleEnemyStorageI>
{
    public List<BattleEnemyTData>? GetDatasByBattleEnemyPlan(int enemyPlanId) =>
        Port?.GetDatasByEnemyPlanId(enemyPlanId);
}
