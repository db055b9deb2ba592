using System.Numerics;

namespace Orv.EventType;

public struct CreateEmitter
{
    public Unit owner;
    public EmitterData emitterData;
    public int skillIndex;
    public int skillId;
    public int deviceId;
    public int targetUnitId;
    public int muzzleIndex;
    public Vector3 targetPos;
    public bool isRelay;
    public Vector3 originPos;
    public Vector3 originForward;
    public Quaternion originRot;

    /// <summary>Index of this emitter's first bullet in the bullet data of the cast.</summary>
    public int firstBulletIndex;
}

public struct CreateEmitterMouth
{
    public Unit owner;
    public EmitterMouthData mouthData;
    public int skillIndex;
}

public struct CreateBullet
{
    public Unit owner;
    public BulletData bulletData;
    public int skillIndex;
}

public struct UseSkillCB
{
    public Unit unit;
}

/// <summary>Contact between a bullet and a unit. Pooled: <see cref="Reset"/> returns it.</summary>
public sealed class UnitIntersects : DisposeObject
{
    public Unit? hurt;
    public Unit? bullet;
    public int intersectType;
    public int intersectIndex;
    public int dmgCd;
    public bool isActive;
    public bool canBePenetrated;
    public Vector3 hitPoint;

    /// <summary>Distance from the start of the beam to the unit. In replays, beams start at the attacker.</summary>
    public float Distance() => (Game.IsReplayMode ? bullet?.Attacker : bullet?.Owner) is { } from && hurt is not null
        ? Vector3.Distance(from.position, hurt.position)
        : 0;

    public void Reset()
    {
        (hurt, bullet, intersectType, intersectIndex, dmgCd) = (null, null, 0, 0, 0);
        (isActive, canBePenetrated, hitPoint) = (false, false, default);
        MonoPool.Instance.Recycle(this);
    }
}

/// <summary>A beam and all its contacts.</summary>
public sealed class LaserUnitIntersects : DisposeObject
{
    public Unit? bullet;
    public List<UnitIntersects> unitIntersects = [];
}
