using System.Numerics;

namespace FleetClient;

/// <summary>
/// Selects a target by the first criterion that an enemy meets. The target changes when the judge's reply arrives. Of
/// equally suitable enemies, the one that joined the battle first is chosen.
/// </summary>
public sealed class SelectTargetAct : ActionCus
{
    public SelectTargetCondTypeEnum[] m_selectTargetCondTypes { get; set; } = [];

    /// <summary>Ship class id for <see cref="SelectTargetCondTypeEnum.SpaceshipId"/>.</summary>
    public int m_spaceshipId { get; set; }

    /// <summary>True to ignore computer-controlled ships when hit points are compared.</summary>
    public bool m_isExcludeCpu { get; set; }

    /// <summary>True to clear the ship's path when a target is found.</summary>
    public bool m_isClearPathPoints { get; set; }

    /// <summary>Speed above which a ship counts as moving.</summary>
    public float m_spSpeedTV { get; set; } = 1;

    protected override bool Execute(Spaceship ownerSP)
    {
        foreach (var condition in m_selectTargetCondTypes)
        {
            if (Select(ownerSP, condition))
            {
                if (m_isClearPathPoints)
                {
                    ownerSP.ClearPathPoints();
                }

                break;
            }
        }

        return true;
    }

    private bool Select(Spaceship ownerSP, SelectTargetCondTypeEnum condition) => condition switch
    {
        SelectTargetCondTypeEnum.MinRemainStructHp => LockTarget(ownerSP, FindByHitPoints(ownerSP, sign: 1)),
        SelectTargetCondTypeEnum.MaxRemainStructHp => LockTarget(ownerSP, FindByHitPoints(ownerSP, sign: -1)),
        SelectTargetCondTypeEnum.MinDis => LockIfDifferent(ownerSP, FindByDistance(ownerSP, sign: 1), isForce: false),
        SelectTargetCondTypeEnum.MaxDis => LockIfDifferent(ownerSP, FindByDistance(ownerSP, sign: -1), isForce: false),
        SelectTargetCondTypeEnum.SpaceshipId => LockShipOfClass(ownerSP),
        SelectTargetCondTypeEnum.Invisible =>
            LockIfDifferent(ownerSP, FindByDistance(ownerSP, sign: 1, isInvisible: true), isForce: true),
        SelectTargetCondTypeEnum.MoveFirst =>
            LockIfDifferent(ownerSP, FindByDistance(ownerSP, sign: 1, minSpeed: m_spSpeedTV), isForce: true),
        _ => false,
    };

    /// <summary>Finds the enemy with the lowest or highest hit points.</summary>
    /// <param name="ownerSP">The ship that needs a target.</param>
    /// <param name="sign">1 for the lowest hit points, -1 for the highest.</param>
    private Spaceship? FindByHitPoints(Spaceship ownerSP, int sign)
    {
        var (bestTarget, minHitPoints) = (default(Spaceship), 0);
        foreach (var ship in SPManager.Instance.GetRivalrySPs(ownerSP.m_campId, m_isExcludeCpu) ?? [])
        {
            var hitPoints = sign * ship.GetCurHp(SPHpTypeEnum.StructureHp);
            if ((bestTarget is null || hitPoints < minHitPoints) && ship.IsInNormalState() && !ship.IsInvisibility())
            {
                (bestTarget, minHitPoints) = (ship, hitPoints);
            }
        }

        return bestTarget;
    }

    /// <summary>Finds the nearest or farthest enemy.</summary>
    /// <param name="ownerSP">The ship that needs a target.</param>
    /// <param name="sign">1 for the nearest ship, -1 for the farthest.</param>
    /// <param name="isInvisible">True for invisible ships only, false for visible ships only.</param>
    /// <param name="minSpeed">Only ships faster than this are considered.</param>
    private static Spaceship? FindByDistance(
        Spaceship ownerSP, int sign, bool isInvisible = false, float minSpeed = float.NegativeInfinity)
    {
        var (bestTarget, minDistance) = (default(Spaceship), 0f);
        foreach (var ship in SPManager.Instance.GetRivalrySPs(ownerSP.m_campId) ?? [])
        {
            var distance = sign * Vector3.DistanceSquared(ship.Position, ownerSP.Position);
            if ((bestTarget is null || distance < minDistance) && ship.IsInNormalState()
                && ship.IsInvisibility() == isInvisible && ship.GetCurSpeed() > minSpeed)
            {
                (bestTarget, minDistance) = (ship, distance);
            }
        }

        return bestTarget;
    }

    /// <summary>Returns true if there is any ship of this class, even if none of them can be targeted.</summary>
    private bool LockShipOfClass(Spaceship ownerSP)
    {
        if (m_spaceshipId < 1)
        {
            LogErrorOnce($"Select Target : spaceshipId < 1 : spaceshipId({m_spaceshipId})");
            return false;
        }

        var ships = SPManager.Instance.GetRivalrySPs(ownerSP.m_campId, m_spaceshipId);
        LockTarget(ownerSP, ships.Find(static ship => ship.IsExist() && !ship.IsInvisibility()));
        return ships.Count > 0;
    }

    private static bool LockIfDifferent(Spaceship ownerSP, Spaceship? target, bool isForce) =>
        target is not null && (target == ownerSP.GetTargetSP() || LockTarget(ownerSP, target, isForce));

    private static bool LockTarget(Spaceship ownerSP, Spaceship? target, bool isForce = false)
    {
        if (target is null)
        {
            return false;
        }

        ProcessorManager.Instance.C2SFightLockTarget(ownerSP.EntityId, target.EntityId, isForce);
        return true;
    }
}
