namespace FleetEngine;

/// <summary>Result of updating a task for one frame.</summary>
public enum BehaviorResult { Success, Failure, Running }
