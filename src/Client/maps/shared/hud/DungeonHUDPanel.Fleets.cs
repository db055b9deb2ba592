namespace FleetClient;

// Labels of fleets, and arrows to the target fleets of the current task.
public sealed partial class DungeonHUDPanel
{
    private void AddFleet(DFleet dFleet)
    {
        if (dFleet.IsNoRenderFleet || dFleet.m_dungeonFleet is not { } record)
        {
            return;
        }

        if (record.fleetType == PB.FleetType.NPC && record.npcDefineId == m_killMonsterTaskTargetId
            && Copy(m_monsterDirIconUIRref, m_monsterDirRTran, dFleet.m_entityId) is { } arrow)
        {
            m_uiDirItems.Set(dFleet.m_entityId, new DMonsterDirIcon(arrow, dFleet));
        }

        var isBoss = record.fleetType == PB.FleetType.NPC && dFleet.IsBoss;

        if (Copy(isBoss ? m_bossHeadMsgItemUIRef : m_headMsgItemUIRef, m_followDFleetRTran, dFleet.m_entityId) is { } go)
        {
            m_uiFollowItems.Set(
                dFleet.m_entityId, isBoss ? new DFBossHeadMsgItem(go, dFleet) : new DFHeadMsgItem(go, dFleet));
        }
    }

    private void OnRemoveFleet(int dFleetEI)
    {
        m_waitCreateEIdList.Remove(dFleetEI);
        m_uiFollowItems.Remove(dFleetEI);
        m_uiDirItems.Remove(dFleetEI);
    }
}
