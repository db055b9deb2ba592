using System.Numerics;
using FleetEngine;
using Orv;
using PB;
using XPlay;

namespace FleetClient;

/// <summary>
/// Shows what can be hit of all ships, drones and the like in the battle world, and where they fire from, while it is
/// switched on. The outlines stand where their unit does, and turn with it.
/// </summary>
public sealed class UnitOutlines : Component, FleetEngine.ILateUpdate
{
    private static readonly Vector3 mouthSize = new(1.5f);

    private readonly List<UnitDrawView> views = [];

    /// <summary>Shows what shots touch others with, too.</summary>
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
    /// Hulls are shown where their unit is now, which may be a little ahead of their shapes. Those of shots have places and
    /// sizes of their own.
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

    /// <summary>Records are used again, so that many ships make no garbage.</summary>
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
