using System.Numerics;

namespace FleetClient;

/// <summary>
/// Has the ship ask for a target: by the first of several wishes that any enemy meets. The target changes when the answer
/// comes. Of equals the one that joined the battle first is taken.
/// </summary>
public sealed class SelectTargetAct : ActionCus
{
    public SelectTargetCondTypeEnum[] m_selectTargetCondTypes { get; set; } = [];

    /// <summary>The class wanted by <see cref="SelectTargetCondTypeEnum.SpaceshipId"/>.</summary>
    public int m_spaceshipId { get; set; }

    /// <summary>Only ships of players count when hulls are compared.</summary>
    public bool m_isExcludeCpu { get; set; }

    /// <summary>A ship that has found a target gives up its way.</summary>
    public bool m_isClearPathPoints { get; set; }

    /// <summary>Faster ships count as moving.</summary>
    public float m_spSpeedTV { get; set; } = 1;

    protected override bool Decide(Spaceship ownerSP)
    {
        foreach (var wish in m_selectTargetCondTypes)
        {
            if (Select(ownerSP, wish))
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

    private bool Select(Spaceship ownerSP, SelectTargetCondTypeEnum wish) => wish switch
    {
        SelectTargetCondTypeEnum.MinRemainStructHp => Lock(ownerSP, FindByHull(ownerSP, sign: 1)),
        SelectTargetCondTypeEnum.MaxRemainStructHp => Lock(ownerSP, FindByHull(ownerSP, sign: -1)),
        SelectTargetCondTypeEnum.MinDis => LockAnother(ownerSP, FindByDistance(ownerSP, sign: 1), isForce: false),
        SelectTargetCondTypeEnum.MaxDis => LockAnother(ownerSP, FindByDistance(ownerSP, sign: -1), isForce: false),
        SelectTargetCondTypeEnum.SpaceshipId => LockClass(ownerSP),
        SelectTargetCondTypeEnum.Invisible =>
            LockAnother(ownerSP, FindByDistance(ownerSP, sign: 1, isInvisible: true), isForce: true),
        SelectTargetCondTypeEnum.MoveFirst =>
            LockAnother(ownerSP, FindByDistance(ownerSP, sign: 1, minSpeed: m_spSpeedTV), isForce: true),
        _ => false,
    };

    /// <param name="ownerSP">Who looks for it.</param>
    /// <param name="sign">1 for the weakest hull, -1 for the strongest.</param>
    private Spaceship? FindByHull(Spaceship ownerSP, int sign)
    {
        var (found, least) = (default(Spaceship), 0);
        foreach (var ship in SPManager.Instance.GetRivalrySPs(ownerSP.m_campId, m_isExcludeCpu) ?? [])
        {
            var hull = sign * ship.GetCurHp(SPHpTypeEnum.StructureHp);
            if ((found is null || hull < least) && ship.IsInNormalState() && !ship.IsInvisibility())
            {
                (found, least) = (ship, hull);
            }
        }

        return found;
    }

    /// <param name="ownerSP">Who looks for it.</param>
    /// <param name="sign">1 for the nearest, -1 for the farthest.</param>
    /// <param name="isInvisible">Whether only ships that can't be seen count, or only the others.</param>
    /// <param name="minSpeed">Ships must be faster.</param>
    private static Spaceship? FindByDistance(
        Spaceship ownerSP, int sign, bool isInvisible = false, float minSpeed = float.NegativeInfinity)
    {
        var (found, least) = (default(Spaceship), 0f);
        foreach (var ship in SPManager.Instance.GetRivalrySPs(ownerSP.m_campId) ?? [])
        {
            var distance = sign * Vector3.DistanceSquared(ship.Position, ownerSP.Position);
            if ((found is null || distance < least) && ship.IsInNormalState()
                && ship.IsInvisibility() == isInvisible && ship.GetCurSpeed() > minSpeed)
            {
                (found, least) = (ship, distance);
            }
        }

        return found;
    }

    /// <summary>Any ship of the class ends the search, even if none of them can be aimed at.</summary>
    private bool LockClass(Spaceship ownerSP)
    {
        if (m_spaceshipId < 1)
        {
            Report($"Select Target : spaceshipId < 1 : spaceshipId({m_spaceshipId})");
            return false;
        }

        var ships = SPManager.Instance.GetRivalrySPs(ownerSP.m_campId, m_spaceshipId);
        Lock(ownerSP, ships.Find(static ship => ship.IsExist() && !ship.IsInvisibility()));
        return ships.Count > 0;
    }

    private static bool LockAnother(Spaceship ownerSP, Spaceship? target, bool isForce) =>
        target is not null && (target == ownerSP.GetTargetSP() || Lock(ownerSP, target, isForce));

    private static bool Lock(Spaceship ownerSP, Spaceship? target, bool isForce = false)
    {
        if (target is null)
        {
            return false;
        }

        ProcessorManager.Instance.C2SFightLockTarget(ownerSP.EntityId, target.EntityId, isForce);
        return true;
    }
}
