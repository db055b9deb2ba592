using System.Numerics;
using FleetClient;
using XPlay;

namespace Orv;

public static partial class UnitFactory
{
    /// <summary>How far ships and the like see, in thousandths.</summary>
    private const int Sight = 250 * Thousandths;
    private const int Thousandths = 1000;

    /// <summary>A shape of a model's file, at the unit's place.</summary>
    internal static CollisionShape CreateShape(Unit unit, CollisionData data, bool isSphere)
    {
        if (isSphere)
        {
            var sphere = MonoPool.Instance.Fetch<SphereShape>();
            sphere.Init(data.size.X, unit.position, data.offset);
            return sphere;
        }

        var box = MonoPool.Instance.Fetch<BoxShape>();
        box.Init(data.size, unit.position, unit.rotation, data.offset);
        return box;
    }

    private static CollisionComponent AddShapes(Unit unit, RoleData role)
    {
        var collision = unit.GetComponent<CollisionComponent>()!;
        foreach (var shape in role.shapes)
        {
            collision.AddCollision(CreateShape(unit, shape, shape.isSphere), isSheild: false);
        }

        return collision;
    }

    /// <summary>Makes the unit one that others can see and touch.</summary>
    private static void AddHull(Unit unit, RoleData role, int sight)
    {
        AddShapes(unit, role).CheckRadius = GetRadius(role);
        unit.AddComponent<AOIEntity, int, Vector3>(sight, unit.position, isFromPool: true);
    }

    /// <summary>The larger one of the two shields. A model without them, whose file is amiss, can't be hit around it.</summary>
    private static float GetRadius(RoleData role)
    {
        if (role.shields is not [var sphere, var box, ..])
        {
            return 0;
        }

        var half = box.size / 2;
        return Math.Max(Math.Max(sphere.size.X, half.X), Math.Max(half.Y, half.Z));
    }
}
