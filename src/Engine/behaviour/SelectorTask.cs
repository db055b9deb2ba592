namespace FleetEngine;

/// <summary>Runs its child tasks in order until one succeeds. Fails if all fail.</summary>
public sealed class SelectorTask() : BehaviorGroup(BehaviorResult.Success);
