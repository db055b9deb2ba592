namespace FleetClient;

/// <summary>State of a ship while the player positions the fleet before the battle.</summary>
public sealed class SPPrepareSS : SpaceshipState
{
    public override SpaceshipStateIdEnum StateId => SpaceshipStateIdEnum.Prepare;

    public override void Enter() =>
        Fights.StatisticsManager.Instance.UpdateLifeTimeStatistics(m_owner.EntityId, false);
}
