namespace FleetClient;

/// <summary>Has the ship give up the way on which it was sent.</summary>
public sealed class ClearPathPointAct : ActionCus
{
    protected override bool Decide(Spaceship ownerSP)
    {
        ownerSP.ClearPathPoints();
        return true;
    }
}
