namespace FleetEngine;

/// <summary>Runs all of its tasks in order; the first failure ends it.</summary>
public sealed class SequenceTask() : BehaviorGroup(BehaviorResult.Failure);
