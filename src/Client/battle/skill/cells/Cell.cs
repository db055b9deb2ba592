namespace Orv;

/// <summary>A square of the battlefield, 100 units wide. Its id tells which.</summary>
public sealed class Cell : Entity, IDestroy
{
    /// <summary>Who is here.</summary>
    public Dictionary<long, AOIEntity> AOIUnits { get; } = [];

    /// <summary>Who begins to see what comes here.</summary>
    public Dictionary<long, AOIEntity> SubsEnterEntities { get; } = [];

    /// <summary>Who still sees what is here.</summary>
    public Dictionary<long, AOIEntity> SubsLeaveEntities { get; } = [];
}

public sealed class CellDestroySystem : DestroySystem<Cell>
{
    protected override void Destroy(Cell self)
    {
        self.AOIUnits.Clear();
        self.SubsEnterEntities.Clear();
        self.SubsLeaveEntities.Clear();
    }
}
