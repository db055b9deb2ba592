namespace FleetClient.LocalServer;

/// <summary>What a fleet that is on its way does when it has arrived.</summary>
internal sealed class LegionPlan
{
    /// <summary>Where it wants to get in the end.</summary>
    public int GalaxyId;

    /// <summary>None to stay where it arrives.</summary>
    public LegionGoal? Goal;
}
