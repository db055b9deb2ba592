/*
 * Keeps a list of the ships that target the owner and gives them direction indices around it.
 * TargetChanged events add and remove attackers, and each such change runs CalLongitude, which a
 * timer also repeats because ships move in between. Destroy ends the subscription and returns the
 * timer to its pool.
 */
using System.Collections.Frozen;
using System.Numerics;

namespace FleetClient;

/// <summary>
/// Distributes the attackers of a ship around it. Each gets the nearest free direction, in the order of their arrival.
/// </summary>
public sealed class AssignLongitudeComp
{
    private const float UpdateInterval = 10f;
    private const float SideDistance = 100f;

    private readonly Spaceship ownerSP;
    private readonly List<int> attackerIds = new(BattleDefine.SPLongitudeDirDicCount);
    private readonly BattleTimerWraper updateTimer;

    public AssignLongitudeComp(Spaceship ownerSP)
    {
        this.ownerSP = ownerSP;
        updateTimer = BattleTimerWraperPool.Instance.Get(_ => CalLongitude());
        updateTimer.StartForeverTimer(false, "", UpdateInterval);
        BattleEvents.TargetChanged.Listen(OnTargetChange);
    }

    /// <summary>Directions from a target to its attackers, by <see cref="Spaceship.LongitudeIndex"/>.</summary>
    public static FrozenDictionary<int, Vector3> Directions =>
        BattlePlayerManager.Instance.TreatsSidesAlike ? BattleDefine.EvenLongitudeDirDic : BattleDefine.SPLongitudeDirDic;

    public void CalLongitude()
    {
        // Attackers that are gone or not in their normal state lose their place first, so they
        // block no direction. This also makes the cast in the loop below valid.
        attackerIds.RemoveAll(static attackerId =>
            EntityManager.Instance.Get(attackerId) is not Spaceship ship || !ship.IsInNormalState());
        var usedMask = 0;
        foreach (var attackerId in attackerIds)
        {
            var ship = (Spaceship)EntityManager.Instance.Get(attackerId)!;
            // Earlier attackers choose first. If no direction is free, the ship keeps its previous
            // index and shares it.
            ship.LongitudeIndex = FindNearestDirection(ship.Position, usedMask) ?? ship.LongitudeIndex;
            // Each bit stands for one index: after 0 and 2 are taken, the mask is 5. An int has
            // room for 32 directions at most.
            usedMask |= 1 << ship.LongitudeIndex;
        }
    }

    public void Destroy()
    {
        BattleEvents.TargetChanged.Listen(OnTargetChange, isAdd: false);
        BattleTimerWraperPool.Instance.Release(updateTimer);
        attackerIds.Clear();
    }

    /// <summary>Index of the free direction that is nearest to a position. Null if all directions are in use.</summary>
    private int? FindNearestDirection(Vector3 pos, int usedMask)
    {
        var (nearestIndex, minDistance) = ((int?)null, float.MaxValue);
        for (var i = 0; i < BattleDefine.SPLongitudeDirDicCount; i++)
        {
            var distance = Vector3.DistanceSquared(
                ownerSP.Position + Directions[i] * SideDistance, pos);
            // The shift binds tighter than the &, so this tests bit i. With equal distances the
            // lower index wins.
            if ((usedMask & 1 << i) == 0 && distance < minDistance)
            {
                (nearestIndex, minDistance) = (i, distance);
            }
        }

        return nearestIndex;
    }

    private void OnTargetChange(int shipId, int oldTargetId, int newTargetId)
    {
        var isAttacker = attackerIds.Contains(shipId);
        if (oldTargetId == ownerSP.EntityId && isAttacker)
        {
            attackerIds.Remove(shipId);
        }
        else if (newTargetId == ownerSP.EntityId && !isAttacker)
        {
            attackerIds.Add(shipId);
        }
        else
        {
            return;
        }

        CalLongitude();
    }
}
