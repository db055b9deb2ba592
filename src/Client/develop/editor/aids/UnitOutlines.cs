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
    private static readonly Vector3 mouthSize = new(1.5f);

    private readonly List<UnitDrawView> views = [];

    /// <summary>Also draws the shapes of projectiles.</summary>
    public bool HasShots { get; set; }

    public void LateUpdate()
    {
        var used = 0;
        foreach (var unit in ZoneSceneManagerComponent.Instance?.Get(1)?.GetComponent<UnitComponent>()?.AllUnits ?? [])
        {
            if (unit.IsActive && (HasShots || unit.EntityType != EntityType.Orv_Bullet)
                && unit.GetComponent<CollisionComponent>() is { IsEnable: true } body)
            {
                Show(GetView(used++), unit, body);
            }
        }

        Hide(from: used);
    }

    protected override void OnDisabled() => Hide(from: 0);

    private static void Show(UnitDrawView view, Unit unit, CollisionComponent body)
    {
        view.openDebugView = true;
        view.Transform.SetPositionAndRotation(unit.position, unit.rotation);
        var shield = unit.GetComponent<ShieldComponent>() is { IsShieldEnabled: true } ? body.SheildCollision : null;
        var count = 0;
        foreach (var shape in body.CollisionShapes)
        {
            Fill(Take(view.shapes, count++), shape, unit, isShield: false);
        }

        if (shield is not null)
        {
            Fill(Take(view.shapes, count++), shield, unit, isShield: true);
        }

        for (; count < view.shapes.Count; count++)
        {
            view.shapes[count].Reset();
        }

        var mouths = unit.GetComponent<SpaceShipComponent>()?.MouthInfos;
        for (count = 0; count < mouths?.Count; count++)
        {
            var mouth = Take(view.mouths, count);
            (mouth.center, mouth.size, mouth.isInit) = (mouths[count].offset, mouthSize, true);
        }

        for (; count < view.mouths.Count; count++)
        {
            view.mouths[count].Reset();
        }
    }

    /// <summary>
    /// Fills in a shape for drawing. Hulls are drawn at their unit's current position, which may be slightly ahead of the
    /// collision shape. Projectiles use the position of the shape itself.
    /// </summary>
    private static void Fill(ShapeData data, CollisionShape shape, Unit unit, bool isShield)
    {
        (data.shapeType, data.isShield, data.isInit) = ((int)shape.GetShapeType(), isShield, true);
        var box = shape as BoxShape;
        data.size = box?.halfExtents * 2f ?? new Vector3(((SphereShape)shape).radius);
        (data.pos, data.rota, data.center) = unit.EntityType == EntityType.Orv_Bullet
            ? (shape.GetShapePos(), box?.rotation ?? Quaternion.Identity, default)
            : (unit.position, unit.rotation, shape.center);
    }

    /// <summary>Returns a pooled record, to avoid allocations with many ships.</summary>
    private static T Take<T>(List<T> records, int index) where T : new()
    {
        if (index == records.Count)
        {
            records.Add(new T());
        }

        return records[index];
    }

    private UnitDrawView GetView(int index)
    {
        if (index == views.Count)
        {
            var view = new SceneObject("outlines", Transform).AddComponent<UnitDrawView>();
            view.SetShape([], isGizmos: true);
            views.Add(view);
        }

        return views[index];
    }

    private void Hide(int from)
    {
        for (var i = from; i < views.Count; i++)
        {
            views[i].openDebugView = false;
        }
    }
}
