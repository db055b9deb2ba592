namespace FleetClient;

/// <summary>Base class of behaviour tree conditions, which read the ship's state and change nothing.</summary>
public abstract class ConditionalCus : SpaceshipTask
{
    /// <summary>The ship's target if it takes part in the fight, otherwise null.</summary>
    protected static Spaceship? GetNormalTarget(Spaceship ownerSP) =>
        ownerSP.GetTargetSP() is { } target && target.IsInNormalState() ? target : null;
}
