namespace Orv;

/// <summary>
/// Cell of the battlefield's grid, 100 units wide. Created when first entered. Its id contains the coordinates.
/// </summary>
public sealed class Cell : Entity, IDestroy
{
    /// <summary>Visible entities in the cell.</summary>
    public Dictionary<long, AOIEntity> AOIUnits { get; } = [];
}

public sealed class CellDestroySystem : DestroySystem<Cell>
{
    protected override void Destroy(Cell self) => self.AOIUnits.Clear();
}
