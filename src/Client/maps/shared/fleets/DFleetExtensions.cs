using System.Numerics;
using PB;

namespace FleetClient;

/// <summary>What the server's records of fleets say.</summary>
public static class DFleetExtensions
{
    /// <summary>Far beyond any map. Squares of what is much larger are no numbers any more.</summary>
    private const float Farthest = 1e6f;

    /// <summary>The points of all ships together.</summary>
    public static void GetHpAndMaxHp(this DungeonFleet? fleet, out int hp, out int maxHp)
    {
        (hp, maxHp) = (0, 0);
        foreach (var ship in fleet?.ships ?? [])
        {
            hp += ship.hp;
            maxHp += ship.maxHp;
        }
    }

    /// <summary>Whether a server's place is one that can be reckoned with.</summary>
    public static bool IsPlace(this DungeonPos pos) => MathF.Abs(pos.x) <= Farthest && MathF.Abs(pos.y) <= Farthest;

    /// <summary>On the ground. What is no place is the middle of the map, as is none.</summary>
    public static Vector3 ToGround(this DungeonPos? pos) =>
        pos?.IsPlace() == true ? MathUtil.DungeonPosToV3(pos) : default;
}
