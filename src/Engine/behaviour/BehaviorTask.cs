namespace FleetEngine;

/// <summary>
/// A step of a <see cref="BehaviorTree"/>: a question, an act, or a group of others. Its public members are set by the
/// tree's asset. Each tree runs tasks of its own, which keep what they remember until the tree is reset.
/// </summary>
public abstract class BehaviorTask
{
    private bool isRunning;

    /// <summary>The tree that runs it.</summary>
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

    /// <summary>Ends a task in the middle of its work.</summary>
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

    /// <summary>Before the first update, and again whenever the tree comes back to it.</summary>
    protected virtual void OnStart()
    {
    }

    protected abstract BehaviorResult OnUpdate();

    /// <summary>Once for each start.</summary>
    protected virtual void OnEnd()
    {
    }
}
