namespace FleetClient;

/// <summary>Row of a plan for battlefield objects: which object appears, when and where.</summary>
[ScriptRow]
public sealed partial class BattleElementPlanTData
{
    public readonly int m_id, m_elementPlanId, m_order, m_generateTime, m_probability, m_elementId;
    public readonly int[]? m_position;
    public readonly int m_addPositionDeviation;
    public readonly int[]? m_direction;
    public readonly int m_addDirectionDeviation, m_moveSpeed;
}

[ScriptPort]
public interface BattleElementPlanStorageI
{
    BattleElementPlanTData? GetData(int elementPlanId, int order);
}

/// <summary>Reads the plans of battlefield objects from the Lua scripts.</summary>
public sealed class BattleElementPlanStorage : ScriptStorage<BattleElementPlanStorage, BattleElementPlanStorageI>
{
    public BattleElementPlanTData? GetData(int elementPlanId, int order) => Port?.GetData(elementPlanId, order);
}
