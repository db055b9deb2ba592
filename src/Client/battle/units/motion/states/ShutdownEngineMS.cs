using PB;

namespace FleetClient;

/// <summary>Engine off: the ship only turns and ignores its path.</summary>
public sealed class ShutdownEngineMS : TurningState
{
    public override MotionIdEnum StateId => MotionIdEnum.ShutdownEngine;

    public override void OnInit()
    {
        base.OnInit();
        m_executeMove.RollSwitch = m_ownerSP.EntityType != EntityType.Orv_Titan;
        m_executeMove.MoveSwitch = false;
    }
}
