using FleetEngine;

namespace FleetClient;

/// <summary>A step of a ship's tree. It is over at once, and fails when the tree has no ship.</summary>
public abstract class SpaceshipTask : BehaviorTask
{
    private Spaceship? ownerSP;
    private bool isReported;

    protected override void OnStart() =>
        ownerSP = Tree.GetVariable<SharedSpaceship>(AIDefine.OwnerSpaceship)?.Value;

    protected sealed override BehaviorResult OnUpdate() =>
        ownerSP is { IsDestroy: false } && Decide(ownerSP) ? BehaviorResult.Success : BehaviorResult.Failure;

    protected override void OnEnd() => ownerSP = null;

    /// <returns>Whether it succeeds.</returns>
    protected abstract bool Decide(Spaceship ownerSP);

    /// <summary>Tells of a mistake in the tree once, though the task runs in every frame.</summary>
    protected void Report(string mistake)
    {
        if (!isReported)
        {
            isReported = true;
            Logger.LogErrorUnlimited(mistake);
        }
    }
}
