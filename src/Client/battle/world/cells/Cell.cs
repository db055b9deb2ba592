namespace Orv;

/// <summary>A square of the battlefield, 100 units wide, made when somebody first comes there. Its id tells which.</summary>
public sealed class Cell : Entity, IDestroy
{
    /// <summary>Who is here and can be seen.</summary>
    public Dictionary<long, AOIEntity> AOIUnits { get; } = [];
}

public sealed class CellDestroySystem : DestroySystem<Cell>
{
    protected override void Destroy(Cell self) => self.AOIUnits.Clear();
}
