using System.Numerics;

namespace Orv;

/// <summary>One mouth of an emitter: when, how often and where to it fires. Times are milliseconds.</summary>
public sealed class EmitterMouthData
{
    /// <summary>The mouth's place in the emitter's list; its bullets are numbered by it.</summary>
    public int id;

    public string? name;

    /// <summary>From the emitter, and from the ship's muzzle where there is one.</summary>
    public Vector3 offset;

    public int effectDelay;
    public string? effectName;

    /// <summary>Ten-thousandths, like all scales of effects.</summary>
    public int effectScale = 10000;

    public string? delayEffectName;
    public int delayEffectScale = 10000;
    public string? bornAudio;

    /// <summary>Before the first round.</summary>
    public int bulletEmitDelay;

    /// <summary>Before each round.</summary>
    public int bulletConnectTime;

    public int bulletMaxConnectTime;
    public int emitBulletRound = 1;
    public EMouthEmitRoundType mouthEmitRoundType;

    /// <summary>The rest after a round; for beams the time between two hits on one unit.</summary>
    public int roundIntervalTime;

    /// <summary>The shortest and the longest rest.</summary>
    public Vector2Int roundRandomRangeTime;

    public EMouthEmitBulletType mouthEmitBulletType;

    /// <summary>Groups in a round. A group is each of <see cref="bullets"/> once.</summary>
    public int bulletCount = 1;

    /// <summary>The rest after a group.</summary>
    public int interval;

    public Vector2Int randomRange;
    public EShootDirection shootDirection;
    public EStrafeType strafeType;

    /// <summary>Degrees to either side.</summary>
    public float strafeRangeAngle;

    /// <summary>Degrees from one bullet to the next.</summary>
    public float strafeIntervalAngle;

    public Vector2 strafeRandomRange;
    public Vector2Int shootCorrectOffset;
    public List<BulletData> bullets = [];

    /// <summary>A copy with bullets of its own; none of what is no mouth.</summary>
    public static EmitterMouthData? Clone(EmitterMouthData? origin) => DeepCopyHelper.DeepCopy<EmitterMouthData>(origin);

    /// <summary>Gives a new mouth a bullet.</summary>
    public void Init()
    {
        var bullet = new BulletData();
        bullet.Init();
        bullets.Add(bullet);
    }

    /// <summary>How many bullets the mouth fires in all.</summary>
    public int GetBulletCount() => bulletCount * emitBulletRound * bullets.Count;
}
