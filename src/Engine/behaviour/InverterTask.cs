/*
 * Swaps its child's Success and Failure but passes Running through, so an unfinished child
 * continues next frame.
 */
namespace FleetEngine;

/// <summary>Succeeds if its child task fails, and vice versa.</summary>
public sealed class InverterTask : BehaviorTask
{
    public BehaviorTask Task { get; set; } = null!;

    internal override BehaviorTask CopyFor(BehaviorTree tree)
    {
        var copy = (InverterTask)base.CopyFor(tree);
        // The base copy is shallow; without this, trees of one asset would share the child's
        // state.
        copy.Task = Task.CopyFor(tree);
        return copy;
    }

    internal override void Stop()
    {
        // Stops the child first, so its OnEnd precedes this task's.
        Task.Stop();
        base.Stop();
    }

    protected override BehaviorResult OnUpdate() => Task.Run() switch
    {
        BehaviorResult.Success => BehaviorResult.Failure,
        BehaviorResult.Failure => BehaviorResult.Success,
        var result => result,
    };
}
