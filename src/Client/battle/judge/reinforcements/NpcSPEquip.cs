namespace FleetClient;

/// <summary>Brings in the groups of the enemy plan, one after another in the order of their numbers.</summary>
public sealed class NpcSPEquip(BattleRData battle)
{
    private readonly Queue<NpcSPEquipCondCombine> waiting = new((battle.m_bERDataDicByGI ?? [])
        .OrderBy(static group => group.Key).Select(static group => new NpcSPEquipCondCombine(
            group.Key, group.Value[0].m_enterConditionType, group.Value[0].m_enterConditionDetail)));

    /// <summary>At most one group comes a frame, and none before those with lower numbers.</summary>
    public void Update()
    {
        if (waiting.TryPeek(out var group) && group.Update())
        {
            // It leaves first: who comes may change the battle at once.
            waiting.Dequeue();
            LocalServerManager.Instance.S2CNpcSPEquip(group.GroupId);
        }
    }

    public void Destroy() => waiting.Clear();
}
