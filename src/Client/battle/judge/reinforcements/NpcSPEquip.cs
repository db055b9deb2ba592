namespace FleetClient;

/// <summary>Adds the groups of the enemy plan in the order of their ids.</summary>
public sealed class NpcSPEquip(BattleRData battle)
{
    private readonly Queue<NpcSPEquipCondCombine> pendingGroups = new((battle.m_bERDataDicByGI ?? [])
        .OrderBy(static group => group.Key).Select(static group => new NpcSPEquipCondCombine(
            group.Key, group.Value[0].m_enterConditionType, group.Value[0].m_enterConditionDetail)));

    /// <summary>Adds at most one group per frame. A group must wait for all groups with lower ids.</summary>
    public void Update()
    {
        if (pendingGroups.TryPeek(out var group) && group.Update())
        {
            // Remove the group first, as its arrival may change the battle at once.
            pendingGroups.Dequeue();
            LocalServerManager.Instance.S2CNpcSPEquip(group.GroupId);
        }
    }

    public void Destroy() => pendingGroups.Clear();
}
