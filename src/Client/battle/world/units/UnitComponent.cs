namespace Orv;

/// <summary>All units of the battle world: by id as child entities, and in a list in order of creation.</summary>
public sealed class UnitComponent : Entity, IAwake, IDestroy
{
    public List<Unit> AllUnits { get; } = [];
}

public sealed class UnitComponentDestroySystem : DestroySystem<UnitComponent>
{
    protected override void Destroy(UnitComponent self) => self.AllUnits.Clear();
}

public static class UnitComponentSystem
{
    public static Unit? Get(this UnitComponent self, long id) => self.GetChild<Unit>(id);

    public static void Add(this UnitComponent self, Unit unit) => self.AllUnits.Add(unit);

    public static void Remove(this UnitComponent self, long id) => self.Remove(self.Get(id));

    /// <summary>Removes a unit and silently cancels the tasks of its components.</summary>
    public static void Remove(this UnitComponent self, Unit? unit)
    {
        if (unit is not null)
        {
            self.AllUnits.Remove(unit);
            unit.CancellationToken?.Cancel(false);
            unit.CancellationToken = null;
            unit.Dispose();
        }
    }
}
