using System.Numerics;
using Orv.EventType;
using PB;

namespace Orv;

/// <summary>What a shot of a recorded battle looks like, and for a beam where it begins and what it touches.</summary>
public sealed class ReplayBulletComponent : Entity, IAwake, IFixedUpdate, IDestroy
{
    public Unit? Bullet { get; set; }

    public FightBullet? FightBullet { get; set; }

    public EmitterData? EmitterData { get; set; }

    public EmitterMouthData? MouthData { get; set; }

    public BulletData? BulletData { get; set; }

    /// <summary>None until it is known.</summary>
    public ESkillType SkillType { get; set; }

    public int HaloRange { get; set; }

    /// <summary>What the beam touches, the nearest to who fired it first.</summary>
    public List<UnitIntersects> laserHitUnitsList { get; } = [];

    /// <summary>The same by the numbers of the units.</summary>
    public Dictionary<long, UnitIntersects> laserHitUnits { get; } = [];

    /// <summary>Where the beam begins.</summary>
    public Vector3 MouthPos { get; set; }

    /// <summary>The logic steps for which a beam has been there.</summary>
    public int Steps { get; set; }

    /// <summary>Whether the record has said so: until then the beam stays where it was made.</summary>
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
        self.FadeInTime();
    }
}

public sealed class ReplayBulletComponentDestroySystem : DestroySystem<ReplayBulletComponent>
{
    protected override void Destroy(ReplayBulletComponent self) => self.Clear();
}
