namespace FleetEngine;

/// <summary>
/// Base class of tasks that run their child tasks in order until one returns the decisive result. A running child
/// continues in the next frame.
/// </summary>
/// <param name="decisiveResult">
/// Result that ends the group at once. If no child returns it, the group returns the opposite result.
/// </param>
public abstract class BehaviorGroup(BehaviorResult decisiveResult) : BehaviorTask
{
    private int currentIndex;

    public IReadOnlyList<BehaviorTask> Tasks { get; set; } = [];

    internal sealed override BehaviorTask CopyFor(BehaviorTree tree)
    {
        var copy = (BehaviorGroup)base.CopyFor(tree);
        copy.Tasks = [.. Tasks.Select(task => task.CopyFor(tree))];
        return copy;
    }

    internal sealed override void Stop()
    {
        if (currentIndex < Tasks.Count)
        {
            Tasks[currentIndex].Stop();
        }

        base.Stop();
    }

    protected sealed override void OnStart() => currentIndex = 0;

    protected sealed override BehaviorResult OnUpdate()
    {
        for (; currentIndex < Tasks.Count; currentIndex++)
        {
            var result = Tasks[currentIndex].Run();
            if (result == BehaviorResult.Running || result == decisiveResult)
            {
                return result;
            }
        }

        return decisiveResult == BehaviorResult.Failure ? BehaviorResult.Success : BehaviorResult.Failure;
    }
}
