namespace FleetClient;

/// <summary>Asks something about a ship and changes nothing.</summary>
public abstract class ConditionalCus : SpaceshipTask
{
    /// <summary>The ship's target while that takes part in the fight.</summary>
    protected static Spaceship? GetNormalTarget(Spaceship ownerSP) =>
        ownerSP.GetTargetSP() is { } target && target.IsInNormalState() ? target : null;
}
