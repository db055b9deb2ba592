using Orv;

namespace FleetClient;

/// <summary>State of a ship that has retreated and left the battle.</summary>
public sealed class RetreatSuccessSS : SpaceshipState
{
    public override SpaceshipStateIdEnum StateId => SpaceshipStateIdEnum.RetreatSuccess;

    public override void Enter()
    {
        m_owner.Show(false);
        m_owner.DroneHide();
        m_owner.SetMatDisintegValue(BattleDefine.SP_MatDisintegValue_Hide);
        m_owner.StartExistTW();
        MonoBridge.Instance.DestroyUnit(m_owner.EntityId);
    }

    public override void Exit() => m_owner.ClearInterruptRetreat();
}
