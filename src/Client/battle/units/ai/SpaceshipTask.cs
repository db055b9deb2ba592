using FleetEngine;

namespace FleetClient;

/// <summary>
/// Base class of the tasks in a ship's behaviour tree. Tasks finish at once. They fail if the tree has no ship.
/// </summary>
public abstract class SpaceshipTask : BehaviorTask
{
    private Spaceship? ownerSP;
    private bool hasReportedError;

    protected override void OnStart() =>
        ownerSP = Tree.GetVariable<SharedSpaceship>(AIDefine.OwnerSpaceship)?.Value;

    protected sealed override BehaviorResult OnUpdate() =>
        ownerSP is { IsDestroy: false } && Execute(ownerSP) ? BehaviorResult.Success : BehaviorResult.Failure;

    protected override void OnEnd() => ownerSP = null;

    /// <summary>Runs the task for a ship.</summary>
    /// <returns>True for success.</returns>
    protected abstract bool Execute(Spaceship ownerSP);

    /// <summary>Logs an error in the tree's settings once, as tasks run in every frame.</summary>
    protected void LogErrorOnce(string error)
    {
        if (!hasReportedError)
        {
            hasReportedError = true;
            Logger.LogErrorUnlimited(error);
        }
    }
}
