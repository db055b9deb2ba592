namespace FleetEngine;

/// <summary>
/// A node of a <see cref="BehaviorTree"/>: a condition, an action or a group of tasks. Its public members are set in the
/// <see cref="BehaviorAsset"/>. Each tree has its own copies of the tasks, which keep their state until the tree is
/// reset.
/// </summary>
public abstract class BehaviorTask
{
    private bool isRunning;

    protected BehaviorTree Tree { get; private set; } = null!;

    internal BehaviorResult Run()
    {
        if (!isRunning)
        {
            OnStart();
        }

        var result = OnUpdate();
        isRunning = result == BehaviorResult.Running;
        if (!isRunning)
        {
            OnEnd();
        }

        return result;
    }

    /// <summary>Cancels the task if it is running.</summary>
    internal virtual void Stop()
    {
        if (isRunning)
        {
            isRunning = false;
            OnEnd();
        }
    }

    internal virtual BehaviorTask CopyFor(BehaviorTree tree)
    {
        var copy = (BehaviorTask)MemberwiseClone();
        copy.Tree = tree;
        return copy;
    }

    /// <summary>Called before the first update of each run.</summary>
    protected virtual void OnStart()
    {
    }

    protected abstract BehaviorResult OnUpdate();

    /// <summary>Called once at the end of each run, also if the task was cancelled.</summary>
    protected virtual void OnEnd()
    {
    }
}
