namespace FleetClient;

/// <summary>All conditions for the arrival of a group in the enemy plan.</summary>
public sealed class NpcSPEquipCondCombine(
    int groupId, NpcSPEquipCondCombineTypeEnum combineType, List<List<int>> enterConditionDetail)
{
    private readonly List<NpcSPEquipCond> conditions =
        enterConditionDetail.ConvertAll(static row => new NpcSPEquipCond(row));

    public int GroupId { get; } = groupId;

    /// <summary>
    /// True if the group arrives now. Without conditions it arrives at once. Once the result is certain, the remaining
    /// conditions aren't updated.
    /// </summary>
    public bool Update() => conditions.Count == 0 || (combineType == NpcSPEquipCondCombineTypeEnum.Any
        ? conditions.Exists(static condition => condition.Update())
        : conditions.TrueForAll(static condition => condition.Update()));
}
