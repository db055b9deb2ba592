using System.Numerics;
using PB;

namespace Orv;

public static partial class ElementManagerComponentSystem
{
    private const float FirstPush = 200;

    /// <summary>Farther than this nothing is moved out of the way.</summary>
    private const float LongestPush = 1000;

    /// <summary>How much room an asteroid needs beside a ship.</summary>
    private const float Room = 150;

    /// <summary>
    /// The first free place that far behind another, or farther. Where all are taken it is that other one.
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

    /// <param name="r">The radius of the ship in the way.</param>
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
