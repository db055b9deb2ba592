using System.Numerics;
using Orv.Config;
using XPlay;

namespace Orv;

/// <summary>
/// Bullet, beam or force field. States: waiting for activation, drifting until ignition, flying. Ends after its lifetime, at
/// its range limit, by a hit, or together with its emitter.
/// </summary>
public sealed partial class BulletComponent : Entity, IAwake, IFixedUpdate, IDestroy
{
    /// <summary>Number of bullets that share the damage of the bullet that they were created from.</summary>
    public int SkillTotalBulletCount { get; set; }

    /// <summary>True if the emitter was triggered by the end of another bullet.</summary>
    public bool IsRelay { get; set; }

    /// <summary>Position from which the range is measured.</summary>
    public Vector3 SpawnPos { get; set; }

    /// <summary>Cancelled when the bullet ends, which stops all its waiting tasks.</summary>
    public OrvCancellationToken CancellationToken { get; } = new();

    public BulletData? BulletData { get; set; }

    public ESkillType SkillType { get; set; }

    public EMouthOffsetType offsetType { get; set; }

    public MouthInfo? MouthInfo { get; set; }

    /// <summary>Size of the visible bullet.</summary>
    public Vector3 Size { get; set; }

    public float GrowupSpeed { get; set; }

    public EShootDirection ShootDirectionType { get; set; }

    public EmitterMouthData? MouthData { get; set; }

    public Unit? Bullet { get; set; }

    public long AtkUid { get; set; }

    /// <summary>Entity id that the judge uses for the bullet. Follow-up bullets of one cast may share it.</summary>
    public int JudgedId { get; set; }

    /// <summary>Target position; zero if the bullet wasn't aimed at a position.</summary>
    public Vector3 TargetPos { get; set; }

    public Device? Device { get; set; }

    public DeviceTypeWeapon? DeviceTypeWeapon { get; set; }

    public DeviceTypeAuxiliary? DeviceTypeAuxiliary { get; set; }

    /// <summary>Time since creation in milliseconds, like all times in this class.</summary>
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
