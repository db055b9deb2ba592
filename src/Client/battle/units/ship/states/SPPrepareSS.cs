namespace FleetClient;

/// <summary>It is being drawn up.</summary>
public sealed class SPPrepareSS : SpaceshipState
{
    public override SpaceshipStateIdEnum StateId => SpaceshipStateIdEnum.Prepare;

    public override void Enter() =>
        Fights.StatisticsManager.Instance.UpdateLifeTimeStatistics(m_owner.EntityId, false);
}
