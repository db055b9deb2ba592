using Orv;

namespace FleetClient;

/// <summary>Base class of the states of a destroyed ship, which no longer takes part in the fight.</summary>
public abstract class LostState : SpaceshipState
{
    protected void LeaveFight()
    {
        MonoBridge.Instance.SetUnitDead(m_owner.EntityId, true);
        m_owner.EnableSPPartCollider(false);
        m_owner.RigidbodyCompClear();
        m_owner.RetreatMS();
        m_owner.SetSPAuxiliaryHintState(SPAuxiliaryHintStateEnum.None, -1);
    }

    protected void StopActivities()
    {
        m_owner.DroneHide();
        m_owner.ClearSTH();
        m_owner.ClearBuff();
        DroneManager.Instance.ExplodeDroneBySPEI(m_owner.EntityId);
        Fights.StatisticsManager.Instance.UpdateLifeTimeStatistics(m_owner.EntityId, false);
    }
}
