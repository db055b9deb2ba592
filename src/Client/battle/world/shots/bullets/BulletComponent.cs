using System.Numerics;
using Orv.Config;
using Orv.EventType;
using XPlay;

namespace Orv;

/// <summary>
/// Bullet, beam or force field. States: waiting for activation, drifting until ignition, flying. Ends after its lifetime, at
/// its range limit, by a hit, or together with its emitter. Speeds are in units per second, angles in degrees.
/// </summary>
public sealed class BulletComponent : Entity, IAwake, IFixedUpdate, IDestroy
{
    public bool IsSweepLeft;
    public float CurSweepAngle;

    public float m_curSpeed;

    /// <summary>Range of a bullet, or length of a beam.</summary>
    public float m_maxDistance;

    // Weaving flight: current side, whether it is over, sine of the angle to the target direction at which it changes sides,
    // and turning speed.
    public bool m_isSnakeMoveLeft;
    public bool m_SnakeMoveFinish;
    public float m_vectorCrossValue;
    public float m_angleSpeed;

    /// <summary>True once the heading at ignition is stored. It is the target direction if there is no target.</summary>
    public bool m_isInitCacheOwnerBSEForward;
    public Vector3 m_cacheOwnerBSEForward;

    public bool HadProcceed;
    public float m_delayIgnitionMoveSpeed;
    public float m_delayIgnitionAngle;
    public bool m_isDelayIgnition;
    public bool m_delayIgnitionOver;
    public Vector3 m_delayIgnitionDir;

    /// <summary>
    /// Remaining course corrections. Each turns gradually towards the target, until its maximum angle is reached.
    /// </summary>
    public int m_guideTimes;
    public float m_guideAngularSpeed;
    public float m_curGuideSpeed;
    public float m_curCumulativeGuideAngle;
    public float m_maxCumulativeGuideAngle;
    public Vector3 m_curGuideDir;
    public Vector3 m_lockTargetOffsetV;
    public bool m_isGuideDelayFinish;
    public int curGuideFrame;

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
    public int JudgeEntityId { get; set; }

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

    /// <summary>Hits by the ids of the units.</summary>
    public Dictionary<long, BulletHitRecord> HitRecords { get; } = [];

    /// <summary>True if the bullet passes through shields and continues after hits. Decided once when it is fired.</summary>
    public bool IsPenetratedShield { get; set; }

    /// <summary>Units in contact with a beam. A shield has its own entry, separate from its ship.</summary>
    public Dictionary<long, UnitIntersects> laserHitUnits => BeamContacts.ContactsByUnitId;

    /// <summary>Units in contact with a beam, sorted by distance from the mouth.</summary>
    public List<UnitIntersects> laserHitUnitsList => BeamContacts.SortedContacts;

    /// <summary>Diameter of a force field, or of the area in which a bullet looks for its next target.</summary>
    public int HaloRange { get; set; }

    /// <summary>Milliseconds since the last damage of a force field.</summary>
    public int HaloRunningTime { get; set; }

    /// <summary>True while a beam fades out.</summary>
    public bool IsFadingOut { get; set; }

    internal BeamContacts BeamContacts { get; set; } = BeamContacts.None;

    internal void ResetFlight()
    {
        (IsSweepLeft, CurSweepAngle, m_curSpeed, m_maxDistance) = (false, 0, 0, 0);
        (m_isSnakeMoveLeft, m_SnakeMoveFinish, m_vectorCrossValue, m_angleSpeed) = (false, false, 0, 0);
        (m_isInitCacheOwnerBSEForward, m_cacheOwnerBSEForward) = (false, default);
        (HadProcceed, m_isDelayIgnition, m_delayIgnitionOver) = (false, false, false);
        (m_delayIgnitionMoveSpeed, m_delayIgnitionAngle, m_delayIgnitionDir) = (0, 0, default);
        (m_guideTimes, m_guideAngularSpeed, m_curGuideSpeed, curGuideFrame) = (0, 0, 0, 0);
        (m_curCumulativeGuideAngle, m_maxCumulativeGuideAngle) = (0, 0);
        (m_curGuideDir, m_lockTargetOffsetV, m_isGuideDelayFinish) = (default, default, false);
    }

    internal void ResetContacts() =>
        (IsPenetratedShield, HaloRange, HaloRunningTime, IsFadingOut) = (false, 0, 0, false);
}

public sealed class BulletComponentAwakeSystem : AwakeSystem<BulletComponent>
{
    protected override void Awake(BulletComponent self)
    {
        self.CancellationToken.Reset();
        (self.Bullet, self.BulletData, self.MouthData, self.MouthInfo) = (null, null, null, null);
        (self.Device, self.DeviceTypeWeapon, self.DeviceTypeAuxiliary) = (null, null, null);
        (self.SkillType, self.offsetType, self.ShootDirectionType, self.DestroyType) = (default, default, default, default);
        (self.SkillTotalBulletCount, self.IsRelay, self.AtkUid, self.JudgeEntityId) = (0, false, 0, 0);
        (self.SpawnPos, self.TargetPos, self.Size, self.GrowupSpeed) = (default, default, default, 0);
        (self.RunningTime, self.ActivateTime, self.IsActivated) = (0, 0, false);
        self.ResetFlight();
        self.ResetContacts();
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
