using System.Numerics;
using FleetClient;
using PB;

namespace Orv;

public static partial class CollisionComponentSystem
{
    private const int Part = 0;
    private const int Shield = 1;

    /// <summary>Shapes that barely touch must still get the exact test.</summary>
    private const float Tolerance = 0.1f;

    /// <summary>
    /// Tests whether a bullet touches the unit. An active shield protects the hull, unless the bullet passes through
    /// shields. A beam hits the part nearest to its attacker, other bullets the first part in order.
    /// </summary>
    /// <param name="bulletCollision">
    /// Colliders of the bullet, updated here. The unit's own colliders have the position of its last step.
    /// </param>
    /// <returns>Results for shield and hull. Overwritten by the next test.</returns>
    public static List<IntersectData> IsIntersect(
        this CollisionComponent self, CollisionComponent bulletCollision, bool isPenetratedShield, bool isLaser)
    {
        self.ResetIntersectDatas();
        if (!self.IsEnable || self.IntersectDatas.Count == 0)
        {
            return self.IntersectDatas;
        }

        if (float.IsPositiveInfinity(self.Reach))
        {
            self.UpdateShape(); // new boxes have no directions yet and would touch everything
        }

        bulletCollision.UpdateShape();
        if (Vector3.Distance(self.ShapesPosition, bulletCollision.ShapesPosition) > self.Reach + bulletCollision.Reach
            + Tolerance)
        {
            return self.IntersectDatas;
        }

        var shield = self.GetActiveShield();
        if (shield != null && bulletCollision.Overlaps(shield))
        {
            self.IntersectDatas[0].Set(true, 0, Shield);
            if (!isPenetratedShield)
            {
                return self.IntersectDatas;
            }
        }

        var partIndex = isLaser ? self.FindNearestPart(bulletCollision) : self.CollisionShapes.FindFirstHitPart(bulletCollision);
        if (partIndex >= 0 && shield != null && !isPenetratedShield)
        {
            self.IntersectDatas[0].Set(true, 0, Shield);
        }
        else if (partIndex >= 0)
        {
            self.IntersectDatas[1].Set(true, partIndex, Part);
        }

        return self.IntersectDatas;
    }

    private static CollisionShape? GetActiveShield(this CollisionComponent self) =>
        self.SheildCollision is { } shape && self.GetParent<Unit>() is { EntityMainType: EntityType.Orv_Spaceship } unit
        && unit.GetComponent<ShieldComponent>() is { IsShieldEnabled: true } ? shape : null;

    private static bool Overlaps(this CollisionComponent bullet, CollisionShape target)
    {
        foreach (var shape in bullet.CollisionShapes)
        {
            if (target.Intersects(shape))
            {
                return true;
            }
        }

        return false;
    }

    private static int FindFirstHitPart(this List<CollisionShape> parts, CollisionComponent bullet)
    {
        for (var i = 0; i < parts.Count; i++)
        {
            if (bullet.Overlaps(parts[i]))
            {
                return i;
            }
        }

        return -1;
    }

    private static int FindNearestPart(this CollisionComponent self, CollisionComponent beam)
    {
        var attackerPosition = beam.GetParent<Unit>()?.Attacker?.position ?? default;
        var (nearestIndex, minDistance) = (-1, float.MaxValue);
        for (var i = 0; i < self.CollisionShapes.Count; i++)
        {
            if (beam.Overlaps(self.CollisionShapes[i])
                && Vector3.Distance(attackerPosition, self.CollisionShapes[i].GetShapePos()) is var distance
                    && distance < minDistance)
            {
                (nearestIndex, minDistance) = (i, distance);
            }
        }

        return nearestIndex;
    }
}
