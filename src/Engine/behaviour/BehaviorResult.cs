namespace FleetEngine;

/// <summary>How a task stands after a frame.</summary>
public enum BehaviorResult { Success, Failure, Running }
