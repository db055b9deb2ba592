using System.Numerics;
using FleetClient;
using XPlay;

namespace Orv;

public static partial class UnitFactory
{
    /// <summary>Sight range of ships and other units, in 1/1000 units.</summary>
    private const int DefaultSightRange = 250 * ThousandthsPerUnit;
    private const int ThousandthsPerUnit = 1000;

    /// <summary>Creates a collider from model data at the unit's position.</summary>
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

    private static CollisionComponent AddShapes(Unit unit, RoleData modelData)
    {
        var collision = unit.GetComponent<CollisionComponent>()!;
        foreach (var shape in modelData.shapes)
        {
            collision.AddCollision(CreateShape(unit, shape, shape.isSphere), isShield: false);
        }

        return collision;
    }

    /// <summary>Adds colliders and makes the unit visible to others.</summary>
    private static void AddHull(Unit unit, RoleData modelData, int sightRange)
    {
        AddShapes(unit, modelData).CheckRadius = GetRadius(modelData);
        unit.AddComponent<AOIEntity, int, Vector3>(sightRange, unit.position, isFromPool: true);
    }

    /// <summary>
    /// Radius of the larger shield collider. Returns 0 if the model file contains no shields; then bullets near the unit
    /// don't hit it.
    /// </summary>
    private static float GetRadius(RoleData modelData)
    {
        if (modelData.shields is not [var sphere, var box, ..])
        {
            return 0;
        }

        var halfSize = box.size / 2;
        return Math.Max(Math.Max(sphere.size.X, halfSize.X), Math.Max(halfSize.Y, halfSize.Z));
    }
}
