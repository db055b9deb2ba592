namespace Orv;

/// <summary>The drones and satellites of a recorded battle. They belong to the world's registry.</summary>
public sealed class ReplayUnitManagerComponent : Entity, IAwake, IFixedUpdate, IDestroy
{
    public Dictionary<long, Unit> Drones { get; } = [];

    public Dictionary<long, Unit> Satellites { get; } = [];
}

public sealed class ReplayUnitManagerComponentFixedUpdateSystem : FixedUpdateSystem<ReplayUnitManagerComponent>
{
    protected override void FixedUpdate(ReplayUnitManagerComponent self) => self.Glide();
}

public sealed class ReplayUnitManagerComponentDestroySystem : DestroySystem<ReplayUnitManagerComponent>
{
    protected override void Destroy(ReplayUnitManagerComponent self) => self.Clear();
}
