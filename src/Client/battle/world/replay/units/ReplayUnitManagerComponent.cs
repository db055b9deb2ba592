namespace Orv;

/// <summary>Lists of the drones and satellites in a replay. Their parent entity is the <see cref="UnitComponent"/>.</summary>
public sealed class ReplayUnitManagerComponent : Entity, IAwake, IFixedUpdate, IDestroy
{
    public Dictionary<long, Unit> Drones { get; } = [];

    public Dictionary<long, Unit> Satellites { get; } = [];
}

public sealed class ReplayUnitManagerComponentFixedUpdateSystem : FixedUpdateSystem<ReplayUnitManagerComponent>
{
    protected override void FixedUpdate(ReplayUnitManagerComponent self) => self.MoveDrones();
}

public sealed class ReplayUnitManagerComponentDestroySystem : DestroySystem<ReplayUnitManagerComponent>
{
    protected override void Destroy(ReplayUnitManagerComponent self) => self.Clear();
}
