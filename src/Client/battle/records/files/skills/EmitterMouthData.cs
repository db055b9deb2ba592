using System.Numerics;

namespace Orv;

/// <summary>
/// One mouth (firing point) of an emitter: delays, number and direction of its bullets. Times are in milliseconds.
/// </summary>
public sealed class EmitterMouthData
{
    /// <summary>Index in the emitter's list. Bullet ids are derived from it.</summary>
    public int id;

    public string? name;

    /// <summary>Offset from the emitter, and from the ship's muzzle if there is one.</summary>
    public Vector3 offset;

    public int effectDelay;
    public string? effectName;

    /// <summary>Scale of the mouth's effect, in 1/10000 like all effect scales.</summary>
    public int effectScale = 10000;

    public string? delayEffectName;
    public int delayEffectScale = 10000;
    public string? bornAudio;

    /// <summary>Delay before the first round.</summary>
    public int bulletEmitDelay;

    /// <summary>Delay before each round.</summary>
    public int bulletConnectTime;

    public int bulletMaxConnectTime;
    public int emitBulletRound = 1;
    public EMouthEmitRoundType mouthEmitRoundType;

    /// <summary>Pause after a round. For beams, the time between two hits on the same unit.</summary>
    public int roundIntervalTime;

    /// <summary>Minimum and maximum pause after a round, if it is random.</summary>
    public Vector2Int roundRandomRangeTime;

    public EMouthEmitBulletType mouthEmitBulletType;

    /// <summary>Number of groups per round. A group fires each of <see cref="bullets"/> once.</summary>
    public int bulletCount = 1;

    /// <summary>Pause after each group of bullets, if it is constant.</summary>
    public int interval;

    public Vector2Int randomRange;
    public EShootDirection shootDirection;
    public EStrafeType strafeType;

    /// <summary>Maximum deviation of the bullets to each side, in degrees.</summary>
    public float strafeRangeAngle;

    /// <summary>Angle between two consecutive bullets, in degrees.</summary>
    public float strafeIntervalAngle;

    public Vector2 strafeRandomRange;
    public Vector2Int shootCorrectOffset;
    public List<BulletData> bullets = [];

    /// <summary>Deep copy including the bullets. Null if the copy fails.</summary>
    public static EmitterMouthData? Clone(EmitterMouthData? origin) => DeepCopyHelper.DeepCopy<EmitterMouthData>(origin);

    /// <summary>Initializes a new mouth with one bullet.</summary>
    public void Init()
    {
        var bullet = new BulletData();
        bullet.Init();
        bullets.Add(bullet);
    }

    /// <summary>Total number of bullets that the mouth fires.</summary>
    public int GetBulletCount() => bulletCount * emitBulletRound * bullets.Count;
}
