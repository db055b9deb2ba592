namespace Orv;

/// <summary>The cells of a battlefield, and all who look around there. Cells are its children.</summary>
public sealed class AOIManagerComponent : Entity, IAwake
{
    /// <summary>The width of a cell in thousandths.</summary>
    public const int CellSize = 100000;

    /// <summary>Nobody sees farther than across a battlefield, whatever a skill's file says.</summary>
    internal const int MaxViewDistance = 30 * CellSize;

    /// <summary>In no order.</summary>
    internal List<AOIEntity> Entities { get; } = [];
}
