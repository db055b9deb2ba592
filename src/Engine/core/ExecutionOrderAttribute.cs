namespace FleetEngine;

/// <summary>
/// Makes a component class run before (negative) or after (positive) others in each frame callback. Components with the
/// same order run oldest first.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ExecutionOrderAttribute(int order) : Attribute
{
    public const int BeforeAll = -32000;
    public const int AfterAll = 32000;

    public int Order { get; } = order;
}
