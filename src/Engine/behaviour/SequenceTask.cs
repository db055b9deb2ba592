namespace FleetEngine;

/// <summary>Runs its child tasks in order until one fails. Succeeds if all succeed.</summary>
public sealed class SequenceTask() : BehaviorGroup(BehaviorResult.Failure);
