using System.Numerics;

namespace FleetClient;

/// <summary>A ship of the battle's enemy plan. It may arrive later or not at all.</summary>
public sealed class BattleEnemyRData(BattleEnemyTData row)
{
    public readonly BattleEnemyTData m_battleEnemyTData = row;
    public readonly int m_id = row.Id;
    public readonly int m_enemyPlanId = row.EnemyPlanId;
    public readonly int m_groupId = row.GroupId;
    public readonly int m_spaceshipOrder = row.SpaceshipOrder;
    public readonly int m_spaceshipId = row.SpaceshipId;
    public readonly Vector3 m_spaceshipPosition = row.SpaceshipPosition * BattleDefine.BFSCParam;
    public readonly Vector3 m_spaceshipDirection = row.SpaceshipDirection;
    public readonly bool m_isNeutral = row.IsNeutral;

    /// <summary>Probability in 1/10000.</summary>
    public readonly int m_probability = row.Probability;

    public readonly int m_groupMaxNum = row.GroupMaxNum;
    public readonly string m_spAIRN = row.m_spAIRN ?? "";
    public readonly NpcSPEquipCondCombineTypeEnum m_enterConditionType = row.EnterConditionType;
    public readonly List<List<int>> m_enterConditionDetail = row.EnterConditionDetail ?? [];

    /// <summary>Ship data from the server's message. Null until the ship arrives as a reinforcement.</summary>
    public SpaceshipRData? m_spaceshipRData { get; set; }
}
