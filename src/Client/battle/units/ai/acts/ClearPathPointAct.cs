namespace FleetClient;

/// <summary>Clears the ship's path.</summary>
public sealed class ClearPathPointAct : ActionCus
{
    protected override bool Decide(Spaceship ownerSP)
    {
        ownerSP.ClearPathPoints();
        return true;
    }
}
