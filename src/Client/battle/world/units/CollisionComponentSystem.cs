/*
 * Maintains a unit's colliders: adds them, moves them with the unit and returns them to the pool.
 * Reach ties the steps together: adding or resizing a collider makes it infinite, and UpdateShape
 * replaces it with the largest reach of hull and shield. The intersection test uses Reach to skip
 * distant bullets, and calls UpdateShape first while it is infinite.
 */
using System.Numerics;
using FleetClient;

namespace Orv;

public static partial class CollisionComponentSystem
{
    /// <summary>
    /// The component takes over the shape and later recycles it, so a caller must not recycle it as
    /// well.
    /// </summary>
    public static void AddCollision(this CollisionComponent self, CollisionShape shape, bool isShield)
    {
        // The old radius doesn't cover the new shape. If it were kept, the distance check could
        // reject bullets that touch this shape.
        self.Reach = float.PositiveInfinity;
        if (isShield)
        {
            // Must come before the assignment, otherwise the new shape would be recycled and the
            // old one lost to the pool.
            self.ReleaseShield();
            self.SheildCollision = shape;
        }
        else
        {
            self.CollisionShapes.Add(shape);
        }
    }

    public static void AddCollisions(this CollisionComponent self, List<CollisionShape> shapes)
    {
        self.Reach = float.PositiveInfinity;
        self.CollisionShapes.AddRange(shapes);
    }

    public static void SetCheckRadius(this CollisionComponent self, float radius) => self.CheckRadius = radius;

    public static void SetEnable(this CollisionComponent self, bool enabled) => self.IsEnable = enabled;

    /// <summary>Moves the colliders to the unit's position.</summary>
    public static void UpdateShape(this CollisionComponent self)
    {
        if (self.IsEnable && self.GetParent<Unit>() is { } unit)
        {
            // Without any collider the reach becomes 0. With hull parts reaching 20 and 25 and a
            // shield reaching 24, it becomes 25.
            var boundingRadius = 0f;
            foreach (var shape in self.CollisionShapes)
            {
                shape.UpdateShape(unit.position, unit.rotation);
                boundingRadius = Math.Max(boundingRadius, shape.Reach);
            }

            // The shield counts even while it is switched off, so Reach stays valid when it is
            // enabled between two updates.
            if (self.SheildCollision is { } shield)
            {
                shield.UpdateShape(unit.position, unit.rotation);
                boundingRadius = Math.Max(boundingRadius, shield.Reach);
            }

            (self.ShapesPosition, self.Reach) = (unit.position, boundingRadius);
        }
    }

    /// <summary>Resizes the hull's colliders. Spheres keep the new size, boxes only until the next update.</summary>
    public static void ModifyShape(this CollisionComponent self, Vector3 size)
    {
        if (self.IsEnable && self.GetParent<Unit>() is { } unit)
        {
            foreach (var shape in self.CollisionShapes)
            {
                shape.UpdateShape(unit.position, size, unit.rotation);
            }

            // The stored radius belongs to the old size; infinity makes the next test update the
            // colliders first.
            self.Reach = float.PositiveInfinity;
        }
    }

    public static void ResetIntersectDatas(this CollisionComponent self)
    {
        foreach (var result in self.IntersectDatas)
        {
            result.Set(false, 0, 0);
        }
    }

    /// <summary>
    /// Index 0 is the shield and 1 the hull. After Clear the list is empty, and any index throws.
    /// </summary>
    public static void SetIntersectData(this CollisionComponent self, int i, bool isIntersect, int index, int type) =>
        self.IntersectDatas[i].Set(isIntersect, index, type);

    /// <summary>Returns all pooled objects and disables the component.</summary>
    public static void Clear(this CollisionComponent self)
    {
        self.IsEnable = false;
        self.CollisionShapes.ForEach(static shape => MonoPool.Instance.Recycle(shape));
        self.CollisionShapes.Clear();
        // Reset puts each result back into the pool, so the list must be emptied right after, or
        // it would share objects with their next user.
        self.IntersectDatas.ForEach(static result => result.Reset());
        self.IntersectDatas.Clear();
        self.ReleaseShield();
    }

    private static void ReleaseShield(this CollisionComponent self)
    {
        if (self.SheildCollision is { } shape)
        {
            MonoPool.Instance.Recycle(shape);
            self.SheildCollision = null;
        }
    }
}
