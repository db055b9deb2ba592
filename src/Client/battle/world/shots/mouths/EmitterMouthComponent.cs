using Orv.EventType;
using XPlay;

namespace Orv;

/// <summary>
/// Mouth of an emitter: the point from which bullets are fired. Follows its muzzle, and ends with its last bullet.
/// </summary>
public sealed class EmitterMouthComponent : Entity, IAwake, IFixedUpdate, IDestroy
{
    /// <summary>Cancelled when the mouth ends, which stops all its waiting tasks.</summary>
    public OrvCancellationToken CancellationToken { get; } = new();

    public EmitterMouthData? MouthData { get; set; }

    public EMouthOffsetType offsetType { get; set; }

    /// <summary>Angle between the emitter's heading and the direction to the target when the mouth was created.</summary>
    public float offsetAngle { get; set; }

    /// <summary>Parameters with which the emitter was created.</summary>
    public CreateEmitter CreateEmitter { get; set; }

    public ESkillType SkillType { get; set; }

    /// <summary>Active bullets in the order in which they were fired.</summary>
    public List<Unit> Bullets { get; } = [];

    public int MouthBulletCount { get; set; }

    public int CurEndBulletCount { get; set; }

    public int SkillIndex => CreateEmitter.skillIndex;

    /// <summary>Muzzle of the ship. Null for other units.</summary>
    public MouthInfo? MouthInfo { get; set; }

    public int CurEmitBulletIndex { get; set; }

    /// <summary>Entity id that the judge uses for the bullet being fired.</summary>
    public int JudgeEntityId { get; set; }

    /// <summary>True if the emitter was triggered by the end of a bullet.</summary>
    public bool IsRelay => CreateEmitter.isRelay;

    public float totalStrafeAngle { get; set; }

    public int strafeLeftOrRight { get; set; }

    /// <summary>Index of the mouth's first bullet in its cast.</summary>
    public int startBulletIndex { get; set; }

    /// <summary>Random aiming error of this round in degrees, for moving targets.</summary>
    public float correctOffset { get; set; }

    /// <summary>True while more bullets may follow.</summary>
    public bool IsFiring { get; set; }
}

public sealed class EmitterMouthComponentAwakeSystem : AwakeSystem<EmitterMouthComponent>
{
    protected override void Awake(EmitterMouthComponent self)
    {
        self.CancellationToken.Reset();
        (self.MouthData, self.CreateEmitter, self.MouthInfo) = (null, default, null);
        (self.SkillType, self.offsetType, self.offsetAngle, self.correctOffset) = (default, default, 0, 0);
        (self.MouthBulletCount, self.CurEndBulletCount, self.CurEmitBulletIndex) = (0, 0, 0);
        (self.JudgeEntityId, self.startBulletIndex, self.IsFiring) = (0, 0, false);
        (self.totalStrafeAngle, self.strafeLeftOrRight) = (0, 0);
    }
}

public sealed class EmitterMouthComponentFixedUpdateSystem : FixedUpdateSystem<EmitterMouthComponent>
{
    protected override void FixedUpdate(EmitterMouthComponent self) => self.FixedUpdate();
}

public sealed class EmitterMouthComponentDestroySystem : DestroySystem<EmitterMouthComponent>
{
    protected override void Destroy(EmitterMouthComponent self)
    {
        self.CancellationToken.Cancel(true);
        self.Bullets.Clear();
    }
}
