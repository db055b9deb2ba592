using System.Collections.Frozen;
using System.Numerics;

namespace FleetClient;

/// <summary>
/// Distributes the attackers of a ship around it. Each gets the nearest free direction, in the order of their arrival.
/// </summary>
public sealed class AssignLongitudeComp
{
    private const float RenewTime = 10f;
    private const float SideDis = 100f;

    private readonly Spaceship ownerSP;
    private readonly List<int> longitudes = new(BattleDefine.SPLongitudeDirDicCount);
    private readonly BattleTimerWraper tw;

    public AssignLongitudeComp(Spaceship ownerSP)
    {
        this.ownerSP = ownerSP;
        tw = BattleTimerWraperPool.Instance.Get(_ => CalLongitude());
        tw.StartForeverTimer(false, "", RenewTime);
        BattleEvents.TargetChanged.Listen(OnTargetChange);
    }

    /// <summary>Directions from a target to its attackers, by <see cref="Spaceship.LongitudeIndex"/>.</summary>
    public static FrozenDictionary<int, Vector3> Directions =>
        BattlePlayerManager.Instance.TreatsSidesAlike ? BattleDefine.EvenLongitudeDirDic : BattleDefine.SPLongitudeDirDic;

    public void CalLongitude()
    {
        longitudes.RemoveAll(static attacker =>
            EntityManager.Instance.Get(attacker) is not Spaceship ship || !ship.IsInNormalState());
        var taken = 0;
        foreach (var attacker in longitudes)
        {
            var ship = (Spaceship)EntityManager.Instance.Get(attacker)!;
            ship.LongitudeIndex = FindNearest(ship.Position, taken) ?? ship.LongitudeIndex;
            taken |= 1 << ship.LongitudeIndex;
        }
    }

    public void Destroy()
    {
        BattleEvents.TargetChanged.Listen(OnTargetChange, isAdd: false);
        BattleTimerWraperPool.Instance.Release(tw);
        longitudes.Clear();
    }

    /// <summary>Index of the free direction that is nearest to a position. Null if all directions are in use.</summary>
    private int? FindNearest(Vector3 pos, int taken)
    {
        var (nearest, least) = ((int?)null, float.MaxValue);
        for (var i = 0; i < BattleDefine.SPLongitudeDirDicCount; i++)
        {
            var distance = Vector3.DistanceSquared(
                ownerSP.Position + Directions[i] * SideDis, pos);
            if ((taken & 1 << i) == 0 && distance < least)
            {
                (nearest, least) = (i, distance);
            }
        }

        return nearest;
    }

    private void OnTargetChange(int hostSPEI, int oldTargetSPEI, int newTargetSPEI)
    {
        var isListed = longitudes.Contains(hostSPEI);
        if (oldTargetSPEI == ownerSP.EntityId && isListed)
        {
            longitudes.Remove(hostSPEI);
        }
        else if (newTargetSPEI == ownerSP.EntityId && !isListed)
        {
            longitudes.Add(hostSPEI);
        }
        else
        {
            return;
        }

        CalLongitude();
    }
}
