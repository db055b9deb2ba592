namespace FleetEngine;

/// <summary>
/// Places a component class before (negative) or after (positive) the others in every frame pass. Components of one
/// order run oldest first.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ExecutionOrderAttribute(int order) : Attribute
{
    public const int BeforeAll = -32000;
    public const int AfterAll = 32000;

    public int Order { get; } = order;
}
