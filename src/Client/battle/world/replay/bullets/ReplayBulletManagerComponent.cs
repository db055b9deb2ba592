namespace Orv;

/// <summary>List of the projectiles in a replay. Their parent entity is the <see cref="UnitComponent"/>.</summary>
public sealed class ReplayBulletManagerComponent : Entity, IAwake, IUpdate, IDestroy
{
    public Dictionary<long, Unit> Bullets { get; } = [];
}

public sealed class ReplayBulletManagerComponentUpdateSystem : UpdateSystem<ReplayBulletManagerComponent>
{
    protected override void Update(ReplayBulletManagerComponent self) => self.MoveBullets();
}

public sealed class ReplayBulletManagerComponentDestroySystem : DestroySystem<ReplayBulletManagerComponent>
{
    protected override void Destroy(ReplayBulletManagerComponent self) => self.Clear();
}
