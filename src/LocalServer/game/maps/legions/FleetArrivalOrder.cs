namespace FleetClient.LocalServer;

/// <summary>What a travelling fleet does when it arrives.</summary>
internal sealed class FleetArrivalOrder
{
    /// <summary>Final destination.</summary>
    public int GalaxyId;

    /// <summary>Destination inside the galaxy; null to stay at the point of arrival.</summary>
    public FleetDestination? Goal;
}
