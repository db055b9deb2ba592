namespace FleetEngine;

/// <summary>Runs the tree of another asset, so that several trees can share it.</summary>
public sealed class TreeTask : BehaviorTask
{
    private BehaviorTask? root;

    public BehaviorAsset? Behavior { get; set; }

    internal override BehaviorTask CopyFor(BehaviorTree tree)
    {
        var copy = (TreeTask)base.CopyFor(tree);
        copy.root = Behavior?.Root?.CopyFor(tree);
        return copy;
    }

    internal override void Stop()
    {
        root?.Stop();
        base.Stop();
    }

    protected override BehaviorResult OnUpdate() => root?.Run() ?? BehaviorResult.Failure;
}
