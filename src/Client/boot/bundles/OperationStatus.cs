/*
 * Tracks an operation's progress; Success and Failed both end it.
 */
namespace vorpack;

public enum OperationStatus
{
    /// <summary>
    /// Default until Start runs.
    /// </summary>
    Idle = 0,
    Processing = 1,
    Success = 2,
    Failed = 3,
}
