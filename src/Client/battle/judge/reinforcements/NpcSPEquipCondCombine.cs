namespace FleetClient;

/// <summary>What a group of the enemy plan waits for.</summary>
public sealed class NpcSPEquipCondCombine(
    int groupId, NpcSPEquipCondCombineTypeEnum combineType, List<List<int>> enterConditionDetail)
{
    private readonly List<NpcSPEquipCond> conditions =
        enterConditionDetail.ConvertAll(static row => new NpcSPEquipCond(row));

    public int GroupId { get; } = groupId;

    /// <summary>
    /// Whether it comes now. A group that waits for nothing does. Conditions behind the one that settles it are not asked.
    /// </summary>
    public bool Update() => conditions.Count == 0 || (combineType == NpcSPEquipCondCombineTypeEnum.Any
        ? conditions.Exists(static condition => condition.Update())
        : conditions.TrueForAll(static condition => condition.Update()));
}
