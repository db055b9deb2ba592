namespace Orv;

/// <summary>
/// The live bullets of a battle. They come and go at its own step, so nothing changes while they are looked through.
/// </summary>
public sealed class BulletManagerComponent : Entity, IAwake, IFixedUpdate, IDestroy
{
    public Dictionary<long, Unit> allBullets { get; } = [];

    public List<Unit> waitAddBullets { get; } = [];

    public List<Unit> waitRemoveBullets { get; } = [];

    /// <summary>The shot that the camera follows, also when it has ended.</summary>
    public Unit? specialBullet { get; set; }
}

public sealed class BulletManagerComponentFixedUpdateSystem : FixedUpdateSystem<BulletManagerComponent>
{
    protected override void FixedUpdate(BulletManagerComponent self) => self.FixedUpdate();
}

public sealed class BulletManagerComponentDestroySystem : DestroySystem<BulletManagerComponent>
{
    protected override void Destroy(BulletManagerComponent self)
    {
        self.allBullets.Clear();
        self.waitAddBullets.Clear();
        self.waitRemoveBullets.Clear();
        self.specialBullet = null;
    }
}
