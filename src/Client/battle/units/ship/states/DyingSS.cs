namespace FleetClient;

/// <summary>It explodes, and is dead after that.</summary>
public sealed class DyingSS : LostState
{
    public override SpaceshipStateIdEnum StateId => SpaceshipStateIdEnum.Dying;

    public override void Enter()
    {
        LeaveFight();
        m_owner.Explosion();
        EndAllItDoes();
    }
}
