/*
 * Clears the ship's path points and succeeds without checking for any.
 */
namespace FleetClient;

public sealed class ClearPathPointAct : ActionCus
{
    protected override bool Execute(Spaceship ownerSP)
    {
        ownerSP.ClearPathPoints();
        return true;
    }
}
