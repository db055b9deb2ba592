using System.Numerics;
using Orv.Config;
using XPlay;

namespace Orv;

/// <summary>
/// What a shot is and does: a bullet, a beam or a force field. It waits until it is armed, drifts until it ignites, flies,
/// and ends by time, by range, by a hit, or with its emitter.
/// </summary>
public sealed partial class BulletComponent : Entity, IAwake, IFixedUpdate, IDestroy
{
    /// <summary>How many bullets of its emitter share the damage of one that broke up.</summary>
    public int SkillTotalBulletCount { get; set; }

    /// <summary>Whether its emitter began where another bullet ended.</summary>
    public bool IsRelay { get; set; }

    /// <summary>Where its range is counted from.</summary>
    public Vector3 SpawnPos { get; set; }

    /// <summary>Ends what the bullet waits for, at its own end.</summary>
    public OrvCancellationToken CancellationToken { get; } = new();

    public BulletData? BulletData { get; set; }

    public ESkillType SkillType { get; set; }

    public EMouthOffsetType offsetType { get; set; }

    public MouthInfo? MouthInfo { get; set; }

    /// <summary>As large as it looks.</summary>
    public Vector3 Size { get; set; }

    public float GrowupSpeed { get; set; }

    public EShootDirection ShootDirectionType { get; set; }

    public EmitterMouthData? MouthData { get; set; }

    public Unit? Bullet { get; set; }

    public long AtkUid { get; set; }

    /// <summary>What the judge calls it; bullets that go on where others ended share it.</summary>
    public int JudgedId { get; set; }

    /// <summary>The point that it was aimed at; zero when it wasn't.</summary>
    public Vector3 TargetPos { get; set; }

    public Device? Device { get; set; }

    public DeviceTypeWeapon? DeviceTypeWeapon { get; set; }

    public DeviceTypeAuxiliary? DeviceTypeAuxiliary { get; set; }

    /// <summary>Milliseconds, as all times here.</summary>
    public int RunningTime { get; set; }

    public int ActivateTime { get; set; }

    public bool IsActivated { get; set; }

    public EBulletDestroyType DestroyType { get; set; }
}

public sealed class BulletComponentAwakeSystem : AwakeSystem<BulletComponent>
{
    protected override void Awake(BulletComponent self)
    {
        self.CancellationToken.Renew();
        (self.Bullet, self.BulletData, self.MouthData, self.MouthInfo) = (null, null, null, null);
        (self.Device, self.DeviceTypeWeapon, self.DeviceTypeAuxiliary) = (null, null, null);
        (self.SkillType, self.offsetType, self.ShootDirectionType, self.DestroyType) = (default, default, default, default);
        (self.SkillTotalBulletCount, self.IsRelay, self.AtkUid, self.JudgedId) = (0, false, 0, 0);
        (self.SpawnPos, self.TargetPos, self.Size, self.GrowupSpeed) = (default, default, default, 0);
        (self.RunningTime, self.ActivateTime, self.IsActivated) = (0, 0, false);
        self.AwakeFlight();
        self.AwakeContacts();
    }
}

public sealed class BulletComponentFixedUpdateSystem : FixedUpdateSystem<BulletComponent>
{
    protected override void FixedUpdate(BulletComponent self) => self.FixedUpdate();
}

public sealed class BulletComponentDestroySystem : DestroySystem<BulletComponent>
{
    protected override void Destroy(BulletComponent self)
    {
        self.CancellationToken.Cancel(true);
        self.DestroyContacts();
    }
}
