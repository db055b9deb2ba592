namespace Orv;

/// <summary>
/// All bullets of a battle. Bullets are added and removed only in this component's update, so that the list doesn't change
/// during collision tests.
/// </summary>
public sealed class BulletManagerComponent : Entity, IAwake, IFixedUpdate, IDestroy
{
    public Dictionary<long, Unit> allBullets { get; } = [];

    public List<Unit> waitAddBullets { get; } = [];

    public List<Unit> waitRemoveBullets { get; } = [];

    /// <summary>The projectile that the camera follows. Kept after its end.</summary>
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
