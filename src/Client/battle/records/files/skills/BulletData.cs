using System.ComponentModel;
using System.Numerics;

namespace Orv;

/// <summary>
/// A bullet or beam: how it flies, what it hits and what it looks like. Times are milliseconds, angles degrees, speeds
/// units a second, scales ten-thousandths; ranges go from the least to the most.
/// </summary>
public sealed class BulletData
{
    public int id;
    public string? name;
    public float speed;
    public float acceleratedSpeed;

    /// <summary>Without a limit when 0.</summary>
    public float maxSpeed;

    /// <summary>Whether others can shoot it down.</summary>
    public bool canBeDestroy;

    public int lifeTime;

    /// <summary>Until then it neither moves nor hits.</summary>
    public int activateTime;

    /// <summary>How far it flies from where it began, and how far it looks for what it can hit; a beam's length.</summary>
    public float maxDistance;

    /// <summary>A laser ends when its owner comes closer to the target.</summary>
    public float minDistance;

    public string? effectName;
    public int effectScale = 10000;
    public string? trailEffect;
    public int trailEffectScale = 10000;
    public int trailDelayDisappear;
    public string? hitEffectName;
    public int hitEffectScale = 10000;
    public string? timeOverEffect;
    public int timeOverEffectScale = 10000;

    /// <summary>Shown when it is shot down.</summary>
    public string? interceptEffect;

    public int interceptEffectScale = 10000;
    public string? hitAudio;
    public string? bulletAudio;
    public EBulletColliderType colliderType;

    /// <summary>A bullet with exactly 0 never hits.</summary>
    public float radius = 0.1f;

    public bool isGrowup;
    public float growupRatio;
    public float growupAccele;
    public float growupMax;

    /// <summary>The lengths of the box's edges; the bullet looks twice as large.</summary>
    public Vector3 boxSize;

    public int maxHitCount = 1;
    public bool isRandomAngle;
    public Vector2 randomAngle;

    /// <summary>Added to its heading.</summary>
    public float angle;

    public EPenetrationType penetrationType;

    /// <summary>The chance, in ten-thousandths.</summary>
    public int penetrationRate;

    public int penetrationLv;

    /// <summary>How wide it bursts.</summary>
    public int actionRange;

    public int canBePenetrated;

    /// <summary>How often it corrects its way; 0 flies straight.</summary>
    public int guideTimes;

    public int guideStartTime;
    public int guidePeriod;
    public int missileIgnitionTime;
    public int guideInterval;
    public float guideAngularSpeed;
    public float maxGuideAngle;
    public EMoveTrackType moveTrackType;
    public Vector2Int snakeDelayTimeRange;

    /// <summary>Ten-thousandths.</summary>
    public Vector2 snakeSemiangleRange;

    public int snakePeriod;

    /// <summary>Ten-thousandths of a degree in a second.</summary>
    public float snakeAngularSpeed;

    /// <summary>To either side.</summary>
    public int sweepAngle;

    public float sweepAngularSpeed;
    public Vector2Int ignitionTimeRange;

    /// <summary>Ten-thousandths of a unit in a second.</summary>
    public Vector2 ignitionSpeedRange;

    /// <summary>Ten-thousandths of a degree.</summary>
    public Vector2 ignitionAngleRange;

    /// <summary>How far beside the target it may aim, along the target's axes.</summary>
    public Vector3 lockTargetOffset;

    public int ignitionWaitTime;
    public int haloType;

    /// <summary>How wide a force field works, or a bullet looks for another target.</summary>
    public int haloRange;

    public int haloDuration;
    public int haloInterval;

    /// <summary>The target's entity id, only known when it is fired.</summary>
    [Browsable(false)]
    public int targetEI;

    /// <summary>A new bullet is complete as it is.</summary>
    public void Init()
    {
    }
}
