namespace FleetEngine;

/// <summary>
/// Base class of tasks that run their child tasks in order until one returns the decisive result. A running child
/// continues in the next frame.
/// </summary>
/// <param name="decisive">
/// Result that ends the group at once. If no child returns it, the group returns the opposite result.
/// </param>
public abstract class BehaviorGroup(BehaviorResult decisive) : BehaviorTask
{
    private int current;

    public IReadOnlyList<BehaviorTask> Tasks { get; set; } = [];

    internal sealed override BehaviorTask CopyFor(BehaviorTree tree)
    {
        var copy = (BehaviorGroup)base.CopyFor(tree);
        copy.Tasks = [.. Tasks.Select(task => task.CopyFor(tree))];
        return copy;
    }

    internal sealed override void Stop()
    {
        if (current < Tasks.Count)
        {
            Tasks[current].Stop();
        }

        base.Stop();
    }

    protected sealed override void OnStart() => current = 0;

    protected sealed override BehaviorResult OnUpdate()
    {
        for (; current < Tasks.Count; current++)
        {
            var result = Tasks[current].Run();
            if (result == BehaviorResult.Running || result == decisive)
            {
                return result;
            }
        }

        return decisive == BehaviorResult.Failure ? BehaviorResult.Success : BehaviorResult.Failure;
    }
}
