using System.Numerics;
using PB;

namespace FleetClient;

/// <summary>What the server's records of fleets say.</summary>
public static class DFleetExtensions
{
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

    /// <summary>On the ground. What is no place is the middle of the map, as is none.</summary>
    public static Vector3 ToGround(this DungeonPos? pos) =>
        pos is not null && float.IsFinite(pos.x + pos.y) ? MathUtil.DungeonPosToV3(pos) : default;
}
