using System.Numerics;

namespace FleetClient;

// Waiting at the end of a path from the player, in battles whose goal is a place. Otherwise ships that have passed the enemy
// would turn round and attack him. In other battles, ships always look for a fight.
public sealed partial class Engine
{
    /// <summary>Distance at which enemies end the wait.</summary>
    private const float AlertDistance = 450f;

    /// <summary>Distance of the point ahead towards which a waiting ship keeps its bow.</summary>
    private const float HeadingDistance = 1000f;

    /// <summary>True while the ship waits. Attacks the nearest enemy and returns false as soon as one comes near.</summary>
    public bool UpdateWaiting()
    {
        if (MovePath.IsWaiting && FindNearEnemy() is { } enemy)
        {
            MovePath.IsWaiting = false;
            ProcessorManager.Instance.C2SFightLockTarget(OwnerSP.EntityId, enemy.EntityId, isForce: false);
        }

        return MovePath.IsWaiting;
    }

    private void StartWaiting()
    {
        if (BattleRDataManager.Instance.FindGoal() is not null && FindNearEnemy() is null)
        {
            MovePath.ClearPathPoints();
            MovePath.AddPathPoint(
                PathPointTypeEnum.Rotate, OwnerSP.Position + OwnerSP.Forward * HeadingDistance, MovePathTypeEnum.SetByMotionSM);
            MovePath.IsWaiting = true;
        }
    }

    private Spaceship? FindNearEnemy() => SPManager.Instance.GetRivalrySPs(OwnerSP.m_campId)
        ?.Where(ship => ship.IsInNormalState() && !ship.IsInvisibility()
            && Vector3.Distance(ship.Position, OwnerSP.Position) < AlertDistance)
        .MinBy(ship => Vector3.DistanceSquared(ship.Position, OwnerSP.Position));
}
