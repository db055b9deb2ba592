using System.Numerics;
using FleetClient;
using PB;

namespace Orv;

/// <summary>Moves a ship to a point, or ahead, at once. It never lands in another ship.</summary>
public sealed class XPlayTeleport : XPlayAction<XPlayTeleportData>
{
    private const float EffectSeconds = 5;
    private const float ShortestJump = 100;

    protected override void OnEnter(uint currentFrame, Unit owner, XPlayTeleportData data)
    {
        XPlayPlayEffect.Show(data.startEffect, data.startEffectScale, EffectSeconds, owner);
        var distance = MonoBridge.Instance.IsSkillEditorMode
            ? Math.Clamp(data.distance / 54.772255f, ShortestJump, 350)
            : Local(owner, ELocalAttributeType.FinalTeleportValue);
        if (data.targetPos.LengthSquared() >= 1e-10f)
        {
            var way = data.targetPos - owner.Position;
            Turn(owner, way.Length() > 1e-5f ? Vector3.Normalize(way) : Vector3.Zero);
            distance = way.Length() <= 1e-5f ? 0 : Math.Min(
                Math.Max(way.Length(), ShortestJump), Local(owner, ELocalAttributeType.MaxTeleportValue));
        }

        owner.Position = GetTargetPos(owner, distance);
        EntityManager.Instance.SetPos((int)owner.Id, owner.Position, isOrigin: true);
        XPlayPlayEffect.Show(data.endEffect, data.endEffectScale, EffectSeconds, owner);
    }

    private static float Local(Unit owner, ELocalAttributeType type) =>
        owner.GetComponent<AttributeComponent>()?.GetLocalAttributeByType(type) ?? 0;

    /// <summary>A ship that jumps to where it is has nowhere to turn to.</summary>
    private static void Turn(Unit owner, Vector3 forward)
    {
        if (forward != Vector3.Zero)
        {
            owner.Forward = forward;
            (EntityManager.Instance.Get((int)owner.Id) as CombatUnit)?.RootTran?.Forward = forward;
        }
    }

    /// <summary>Where the ship lands: nearer than asked for when others are in the way, or where it is.</summary>
    private static Vector3 GetTargetPos(Unit owner, float distance)
    {
        while (distance > 0)
        {
            var place = owner.Position + (owner.Forward * distance);
            if (GetShipInTheWay(owner, place) is not { } other)
            {
                return place;
            }

            distance -= other.CheckRadius + 1;
        }

        return owner.Position;
    }

    private static CollisionComponent? GetShipInTheWay(Unit owner, Vector3 place)
    {
        var radius = owner.GetComponent<CollisionComponent>()?.CheckRadius ?? 0;
        foreach (var unit in owner.GetParent<UnitComponent>()?.AllUnits ?? [])
        {
            if (unit != owner && unit.EntityType == EntityType.Orv_Spaceship
                && unit.GetComponent<CollisionComponent>() is { } shape
                && Vector3.Distance(unit.Position, place) < radius + shape.CheckRadius)
            {
                return shape;
            }
        }

        return null;
    }
}
