using System.Numerics;
using PB;

namespace Orv;

public static partial class ElementManagerComponentSystem
{
    private const float FirstPush = 200;

    /// <summary>Maximum distance by which an object is moved to find a free position.</summary>
    private const float LongestPush = 1000;

    /// <summary>Minimum distance between an asteroid and a ship.</summary>
    private const float Room = 150;

    /// <summary>
    /// Finds the first free position at this distance or farther along the z axis. Returns the original position if there is
    /// none.
    /// </summary>
    public static Vector3 GetTargetPos(this ElementManagerComponent self, float dis, Vector3 originPos)
    {
        while (true)
        {
            var candidate = originPos + Vector3.UnitZ * dis;
            if (!self.CheckPosIntersects(candidate, out var radius))
            {
                return candidate;
            }

            dis += radius + 1;
            if (dis >= LongestPush)
            {
                return originPos;
            }
        }
    }

    /// <summary>True if a ship is too close to the position.</summary>
    /// <param name="r">Radius of the ship at this position.</param>
    public static bool CheckPosIntersects(this ElementManagerComponent self, Vector3 targetPos, out float r)
    {
        foreach (var unit in self.DomainScene()?.GetComponent<UnitComponent>()?.AllUnits ?? [])
        {
            if (unit.EntityType == EntityType.Orv_Spaceship && unit.GetComponent<CollisionComponent>() is { } collision
                && Vector3.Distance(unit.position, targetPos) <= collision.CheckRadius + Room)
            {
                r = collision.CheckRadius;
                return true;
            }
        }

        r = Room;
        return false;
    }
}
