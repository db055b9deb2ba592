namespace FleetClient;

/// <summary>State of a destroyed ship during its explosion. <see cref="DeadSS"/> follows.</summary>
public sealed class DyingSS : LostState
{
    public override SpaceshipStateIdEnum StateId => SpaceshipStateIdEnum.Dying;

    public override void Enter()
    {
        LeaveFight();
        m_owner.Explosion();
        StopActivities();
    }
}
