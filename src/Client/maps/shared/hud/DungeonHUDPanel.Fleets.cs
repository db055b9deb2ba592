using System.Numerics;

namespace FleetClient;

// Labels of fleets, and arrows to the target fleets of the current task.
public sealed partial class DungeonHUDPanel
{
    /// <summary>Returns the fleet whose label is at a screen position; null if there is none.</summary>
    public DFleet? FindByLabel(Vector2 screenPos)
    {
        var place = DScreenManager.Instance.FromPixels(screenPos);
        foreach (var item in m_uiFollowItems.All)
        {
            if (item is FleetHead { Visible: true } head && head.Area.Contains(place))
            {
                return DFleetManager.Instance.GetDFleet(head.GetEntityId());
            }
        }

        return null;
    }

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
