namespace Orv;

/// <summary>Grid of the battlefield and all entities on it. The cells are child entities.</summary>
public sealed class AOIManagerComponent : Entity, IAwake
{
    /// <summary>Width of a cell in 1/1000 units.</summary>
    public const int CellSize = 100000;

    /// <summary>Maximum sight range, about the size of a battlefield. Limits invalid values in skill files.</summary>
    internal const int MaxViewDistance = 30 * CellSize;

    /// <summary>All entities on the grid, unordered.</summary>
    internal List<AOIEntity> Entities { get; } = [];
}
