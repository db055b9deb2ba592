using System.ComponentModel;
using System.Numerics;

namespace Orv;

/// <summary>
/// Data of a bullet or beam: movement, collision and visuals. Times are in milliseconds, angles in degrees, speeds in units
/// per second and scales in 1/10000. Ranges are minimum and maximum.
/// </summary>
public sealed class BulletData
{
    public int id;
    public string? name;
    public float speed;
    public float acceleratedSpeed;

    /// <summary>Maximum speed; 0 for no limit.</summary>
    public float maxSpeed;

    /// <summary>True if the bullet can be shot down.</summary>
    public bool canBeDestroy;

    public int lifeTime;

    /// <summary>Time after firing during which the bullet neither moves nor hits.</summary>
    public int activateTime;

    /// <summary>Maximum flight distance and search radius for targets. For beams, their length.</summary>
    public float maxDistance;

    /// <summary>A laser ends when its owner is closer to the target than this.</summary>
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

    /// <summary>Effect shown when the bullet is shot down.</summary>
    public string? interceptEffect;

    public int interceptEffectScale = 10000;
    public string? hitAudio;
    public string? bulletAudio;
    public EBulletColliderType colliderType;

    /// <summary>Collision radius. A bullet with radius 0 never hits.</summary>
    public float radius = 0.1f;

    public bool isGrowup;
    public float growupRatio;
    public float growupAccele;
    public float growupMax;

    /// <summary>Edge lengths of the box collider. The visible bullet is twice as large.</summary>
    public Vector3 boxSize;

    public int maxHitCount = 1;
    public bool isRandomAngle;
    public Vector2 randomAngle;

    /// <summary>Angle added to the initial heading.</summary>
    public float angle;

    public EPenetrationType penetrationType;

    /// <summary>Probability in 1/10000 that the bullet passes through a target.</summary>
    public int penetrationRate;

    public int penetrationLv;

    /// <summary>Diameter of the explosion, which damages all units that it touches. 0 for none.</summary>
    public int actionRange;

    public int canBePenetrated;

    /// <summary>Number of course corrections; 0 for a straight flight.</summary>
    public int guideTimes;

    public int guideStartTime;
    public int guidePeriod;
    public int missileIgnitionTime;
    public int guideInterval;
    public float guideAngularSpeed;
    public float maxGuideAngle;
    public EMoveTrackType moveTrackType;
    public Vector2Int snakeDelayTimeRange;

    /// <summary>
    /// Minimum and maximum sine, in 1/10000, of the angle to the target direction at which a weaving bullet changes sides.
    /// </summary>
    public Vector2 snakeSemiangleRange;

    public int snakePeriod;

    /// <summary>Turning speed of a weaving bullet, in 1/10000 degrees per second.</summary>
    public float snakeAngularSpeed;

    /// <summary>Angle by which a sweeping beam swings to each side.</summary>
    public int sweepAngle;

    public float sweepAngularSpeed;
    public Vector2Int ignitionTimeRange;

    /// <summary>Minimum and maximum speed before ignition, in 1/10000 units per second.</summary>
    public Vector2 ignitionSpeedRange;

    /// <summary>Minimum and maximum angle of the drift before ignition, in 1/10000 degrees.</summary>
    public Vector2 ignitionAngleRange;

    /// <summary>Maximum random offset of the aim, along the target's axes.</summary>
    public Vector3 lockTargetOffset;

    public int ignitionWaitTime;
    public int haloType;

    /// <summary>Diameter of a force field, or of the area in which a bullet looks for its next target.</summary>
    public int haloRange;

    public int haloDuration;
    public int haloInterval;

    /// <summary>Entity id of the target. Set when the bullet is fired.</summary>
    [Browsable(false)]
    public int targetEI;

    /// <summary>Does nothing: the default values are sufficient.</summary>
    public void Init()
    {
    }
}
