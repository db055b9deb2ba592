/*
 * Copies the collision shapes, shields and muzzles of the battle's units into pooled UnitDrawView
 * components on each late update. Views are handed out by order and not by unit: the first unit
 * that passes the filter gets view 0, the next one view 1, and the remaining views are switched
 * off. Since a view may have shown another unit a frame earlier, Show overwrites or resets all its
 * records. Disabling the component hides the views but keeps them for later.
 */
using System.Numerics;
using FleetEngine;
using Orv;
using PB;
using XPlay;

namespace FleetClient;

/// <summary>
/// Draws the collision shapes and muzzle positions of all units in a battle while this component is enabled.
/// </summary>
public sealed class UnitOutlines : Component, FleetEngine.ILateUpdate
{
    /// <summary>
    /// Fixed marker size, the same for all muzzles, since only the offset is taken from the unit.
    /// </summary>
    private static readonly Vector3 muzzleSize = new(1.5f);

    /// <summary>
    /// Pool that only grows. An index is a unit's place in the current frame, not its id.
    /// </summary>
    private readonly List<UnitDrawView> views = [];

    /// <summary>Also draws the shapes of projectiles.</summary>
    public bool ShowsProjectiles { get; set; }

    public void LateUpdate()
    {
        var usedViews = 0;
        // A missing link in this chain gives an empty list, so without a battle the loop is
        // skipped and all views are hidden below.
        foreach (var unit in ZoneSceneManagerComponent.Instance?.Get(1)?.GetComponent<UnitComponent>()?.AllUnits ?? [])
        {
            if (unit.IsActive && (ShowsProjectiles || unit.EntityType != EntityType.Orv_Bullet)
                && unit.GetComponent<CollisionComponent>() is { IsEnable: true } collision)
            {
                // The counter advances only for units that pass the filter, which keeps the used
                // views free of gaps.
                Show(GetView(usedViews++), unit, collision);
            }
        }

        Hide(startIndex: usedViews);
    }

    protected override void OnDisabled() => Hide(startIndex: 0);

    private static void Show(UnitDrawView view, Unit unit, CollisionComponent collision)
    {
        view.openDebugView = true;
        view.Transform.SetPositionAndRotation(unit.position, unit.rotation);
        var shield = unit.GetComponent<ShieldComponent>() is { IsShieldEnabled: true } ? collision.SheildCollision : null;
        var index = 0;
        foreach (var shape in collision.CollisionShapes)
        {
            FillShapeData(GetOrAdd(view.shapes, index++), shape, unit, isShield: false);
        }

        if (shield is not null)
        {
            FillShapeData(GetOrAdd(view.shapes, index++), shield, unit, isShield: true);
        }

        // The index continues after the last shape filled in. With four records, two shapes and a
        // shield, only record 3 is reset.
        for (; index < view.shapes.Count; index++)
        {
            view.shapes[index].Reset();
        }

        var muzzles = unit.GetComponent<SpaceShipComponent>()?.MouthInfos;
        // Without a ship component the count is null and the comparison false, so the index stays
        // 0 and the loop below resets all muzzle records.
        for (index = 0; index < muzzles?.Count; index++)
        {
            var muzzle = GetOrAdd(view.mouths, index);
            (muzzle.center, muzzle.size, muzzle.isInit) = (muzzles[index].offset, muzzleSize, true);
        }

        for (; index < view.mouths.Count; index++)
        {
            view.mouths[index].Reset();
        }
    }

    /// <summary>
    /// Fills in a shape for drawing. Hulls are drawn at their unit's current position, which may be slightly ahead of the
    /// collision shape. Projectiles use the position of the shape itself.
    /// </summary>
    private static void FillShapeData(ShapeData shapeData, CollisionShape shape, Unit unit, bool isShield)
    {
        (shapeData.shapeType, shapeData.isShield, shapeData.isInit) = ((int)shape.GetShapeType(), isShield, true);
        var box = shape as BoxShape;
        // A box is given by its half extents and needs doubling, while a sphere stores its plain
        // radius in all three components. A shape that isn't a box must be a sphere, or the cast
        // throws.
        shapeData.size = box?.halfExtents * 2f ?? new Vector3(((SphereShape)shape).radius);
        (shapeData.pos, shapeData.rota, shapeData.center) = unit.EntityType == EntityType.Orv_Bullet
            ? (shape.GetShapePos(), box?.rotation ?? Quaternion.Identity, default)
            : (unit.position, unit.rotation, shape.center);
    }

    /// <summary>Returns a pooled record, to avoid allocations with many ships.</summary>
    private static T GetOrAdd<T>(List<T> pool, int index) where T : new()
    {
        // Callers count up from 0 without gaps, so the index is at most the pool's size and one
        // new record is enough.
        if (index == pool.Count)
        {
            pool.Add(new T());
        }

        return pool[index];
    }

    private UnitDrawView GetView(int index)
    {
        if (index == views.Count)
        {
            // Set up once on creation. Later frames get the same view back and only replace its
            // contents.
            var view = new SceneObject("outlines", Transform).AddComponent<UnitDrawView>();
            view.SetShape([], isGizmos: true);
            views.Add(view);
        }

        return views[index];
    }

    private void Hide(int startIndex)
    {
        for (var i = startIndex; i < views.Count; i++)
        {
            views[i].openDebugView = false;
        }
    }
}
