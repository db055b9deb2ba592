namespace FleetEngine;

/// <summary>Runs its tasks in order until one succeeds.</summary>
public sealed class SelectorTask() : BehaviorGroup(BehaviorResult.Success);
