namespace FleetClient;

public sealed class ClearPathPointAct : ActionCus
{
    protected override bool Decide(Spaceship ownerSP)
    {
        ownerSP.ClearPathPoints();
        return true;
    }
}
