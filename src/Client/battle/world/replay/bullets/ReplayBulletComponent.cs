using System.Numerics;
using Orv.EventType;
using PB;

namespace Orv;

/// <summary>Projectile of a replay: its visual data, and for beams the start position and contacts.</summary>
public sealed class ReplayBulletComponent : Entity, IAwake, IFixedUpdate, IDestroy
{
    public Unit? Bullet { get; set; }

    public FightBullet? FightBullet { get; set; }

    public EmitterData? EmitterData { get; set; }

    public EmitterMouthData? MouthData { get; set; }

    public BulletData? BulletData { get; set; }

    /// <summary>Type of the projectile. None until its data is loaded.</summary>
    public ESkillType SkillType { get; set; }

    public int HaloRange { get; set; }

    /// <summary>Units in contact with the beam, sorted by distance from the attacker.</summary>
    public List<UnitIntersects> laserHitUnitsList { get; } = [];

    /// <summary>Units in contact with the beam, by unit id.</summary>
    public Dictionary<long, UnitIntersects> laserHitUnits { get; } = [];

    /// <summary>Start position of a beam.</summary>
    public Vector3 MouthPos { get; set; }

    /// <summary>Age of a beam in logic steps.</summary>
    public int Steps { get; set; }

    /// <summary>
    /// True once the replay has set <see cref="MouthPos"/>. Until then the beam stays at its initial position.
    /// </summary>
    public bool HasMouthPos { get; set; }
}

public sealed class ReplayBulletComponentAwakeSystem : AwakeSystem<ReplayBulletComponent>
{
    protected override void Awake(ReplayBulletComponent self) => ReplayBulletComponentSystem.Awake(self);
}

public sealed class ReplayBulletComponentFixedUpdateSystem : FixedUpdateSystem<ReplayBulletComponent>
{
    protected override void FixedUpdate(ReplayBulletComponent self) 
    {
        self.SyncLaserPosRot();
        self.FadeOutAfterLifetime();
    }
}

public sealed class ReplayBulletComponentDestroySystem : DestroySystem<ReplayBulletComponent>
{
    protected override void Destroy(ReplayBulletComponent self) => self.Clear();
}
