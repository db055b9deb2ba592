namespace FleetEngine;

/// <summary>Runs tasks one after another until one of them decides; a running one goes on in the next frame.</summary>
/// <param name="decisive">The result that ends the group at once; without it the group ends with the other one.</param>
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
