using System.Numerics;
using PB;

namespace FleetClient;

/// <summary>Reads values from the server's fleet data.</summary>
public static class DFleetExtensions
{
    /// <summary>Greatest valid coordinate, far outside of any map. Squares of much larger values overflow.</summary>
    private const float MaxCoordinate = 1e6f;

    /// <summary>Sums up the hit points of all ships.</summary>
    public static void GetHpAndMaxHp(this DungeonFleet? fleet, out int hp, out int maxHp)
    {
        (hp, maxHp) = (0, 0);
        foreach (var ship in fleet?.ships ?? [])
        {
            hp += ship.hp;
            maxHp += ship.maxHp;
        }
    }

    /// <summary>True if both coordinates are numbers and not too large.</summary>
    public static bool IsValidPosition(this DungeonPos pos) =>
        MathF.Abs(pos.x) <= MaxCoordinate && MathF.Abs(pos.y) <= MaxCoordinate;

    /// <summary>
    /// Converts to a world position on the ground. Null and invalid positions become the middle of the map.
    /// </summary>
    public static Vector3 ToGround(this DungeonPos? pos) =>
        pos?.IsValidPosition() == true ? MathUtil.DungeonPosToV3(pos) : default;
}
