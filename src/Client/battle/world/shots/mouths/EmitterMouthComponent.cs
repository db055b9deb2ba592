using Orv.EventType;
using XPlay;

namespace Orv;

/// <summary>
/// The point that an emitter's bullets leave from. It follows its muzzle, fires as its record says, and ends with the last
/// of its bullets.
/// </summary>
public sealed class EmitterMouthComponent : Entity, IAwake, IFixedUpdate, IDestroy
{
    /// <summary>Ends what the mouth waits for, at its own end.</summary>
    public OrvCancellationToken CancellationToken { get; } = new();

    public EmitterMouthData? MouthData { get; set; }

    public EMouthOffsetType offsetType { get; set; }

    /// <summary>From the emitter's heading to the way to the target, when the mouth was made.</summary>
    public float offsetAngle { get; set; }

    /// <summary>What the emitter was made from.</summary>
    public CreateEmitter CreateEmitter { get; set; }

    public ESkillType SkillType { get; set; }

    /// <summary>Those that have not ended, in the order they were fired.</summary>
    public List<Unit> Bullets { get; } = [];

    public int MouthBulletCount { get; set; }

    public int CurEndBulletCount { get; set; }

    public int SkillIndex => CreateEmitter.skillIndex;

    /// <summary>The ship's muzzle; none for others than ships.</summary>
    public MouthInfo? MouthInfo { get; set; }

    public int CurEmitBulletIndex { get; set; }

    /// <summary>What the judge calls the bullet that is being fired.</summary>
    public int JudgedId { get; set; }

    /// <summary>Whether the emitter began where a bullet ended.</summary>
    public bool IsRelay => CreateEmitter.isRelay;

    public float totalStrafeAngle { get; set; }

    public int strafeLeftOrRight { get; set; }

    /// <summary>The number of the mouth's first bullet in its cast.</summary>
    public int startBulletIndex { get; set; }

    /// <summary>How far this round misses a moving target's way, in degrees.</summary>
    public float correctOffset { get; set; }

    /// <summary>Whether there may be more bullets to come.</summary>
    public bool IsFiring { get; set; }
}

public sealed class EmitterMouthComponentAwakeSystem : AwakeSystem<EmitterMouthComponent>
{
    protected override void Awake(EmitterMouthComponent self)
    {
        self.CancellationToken.Renew();
        (self.MouthData, self.CreateEmitter, self.MouthInfo) = (null, default, null);
        (self.SkillType, self.offsetType, self.offsetAngle, self.correctOffset) = (default, default, 0, 0);
        (self.MouthBulletCount, self.CurEndBulletCount, self.CurEmitBulletIndex) = (0, 0, 0);
        (self.JudgedId, self.startBulletIndex, self.IsFiring) = (0, 0, false);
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
