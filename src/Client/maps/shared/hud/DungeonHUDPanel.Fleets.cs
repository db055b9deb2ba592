/*
 * Gives a fleet its label and, if it is the NPC fleet of the current task, an arrow. OnUpdate
 * passes each dequeued DFleet to AddFleet, and the FleetRemoving event leads to OnRemoveFleet.
 * Both store or drop items under the fleet's entity id.
 */
namespace FleetClient;

// Labels of fleets, and arrows to the target fleets of the current task.
public sealed partial class DungeonHUDPanel
{
    private void AddFleet(DFleet fleet)
    {
        if (fleet.IsNoRenderFleet || fleet.m_dungeonFleet is not { } fleetData)
        {
            return;
        }

        // The target id is compared only for NPC fleets; AddElement compares the same id with
        // fortresses.
        if (fleetData.fleetType == PB.FleetType.NPC && fleetData.npcDefineId == m_killMonsterTaskTargetId
            && InstantiatePrefab(m_monsterDirIconUIRref, m_monsterDirRTran, fleet.m_entityId) is { } arrow)
        {
            m_uiDirItems.Set(fleet.m_entityId, new DMonsterDirIcon(arrow, fleet));
        }

        var isBoss = fleetData.fleetType == PB.FleetType.NPC && fleet.IsBoss;

        if (InstantiatePrefab(
            isBoss ? m_bossHeadMsgItemUIRef : m_headMsgItemUIRef, m_followDFleetRTran, fleet.m_entityId) is { } labelObject)
        {
            m_uiFollowItems.Set(
                fleet.m_entityId, isBoss ? new DFBossHeadMsgItem(labelObject, fleet) : new DFHeadMsgItem(labelObject, fleet));
        }
    }

    private void OnRemoveFleet(int fleetId)
    {
        // A fleet that goes while still queued must leave the list too, or its turn in OnUpdate
        // would be spent on an id that is gone.
        m_waitCreateEIdList.Remove(fleetId);
        m_uiFollowItems.Remove(fleetId);
        m_uiDirItems.Remove(fleetId);
    }
}
