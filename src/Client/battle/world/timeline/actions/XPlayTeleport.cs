/*
 * Moves the caster in a single step when the action starts. OnEnter picks a distance, turns the
 * ship if there is a target position, and lets GetTargetPos shorten the jump until the landing
 * point is free. The new position then goes to the unit and to EntityManager. The effects before
 * and after read the unit's position, so their order around the move matters.
 */
using System.Numerics;
using FleetClient;
using PB;

namespace Orv;

/// <summary>Teleports a ship to a position or straight ahead, but never into another ship.</summary>
public sealed class XPlayTeleport : XPlayAction<XPlayTeleportData>
{
    private const float EffectSeconds = 5;
    private const float MinJumpDistance = 100;

    protected override void OnEnter(uint currentFrame, Unit owner, XPlayTeleportData data)
    {
        XPlayPlayEffect.Show(data.startEffect, data.startEffectScale, EffectSeconds, owner);
        // The editor derives the distance from the action's data, so 5000 gives about 91 and is
        // raised to 100. In battle it is the value that InitLocalAttributes calculated.
        var distance = MonoBridge.Instance.IsSkillEditorMode
            ? Math.Clamp(data.distance / 54.772255f, MinJumpDistance, 350)
            : GetLocalAttribute(owner, ELocalAttributeType.FinalTeleportValue);
        // A target position of practically zero means none is set, and the ship jumps straight
        // ahead.
        if (data.targetPos.LengthSquared() >= 1e-10f)
        {
            // A target within the ship's own radius is its position when the jump was ordered. It has moved on since, so
            // don't jump.
            var offset = data.targetPos - owner.Position;
            // Also keeps a zero offset from being normalized, which would give NaN.
            if (offset.Length() <= GetCollisionRadius(owner))
            {
                distance = 0;
            }
            else
            {
                SetForward(owner, Vector3.Normalize(offset));
                // With a maximum of 350, an offset of 40 becomes 100 and one of 500 becomes 350.
                distance = Math.Min(
                    Math.Max(offset.Length(), MinJumpDistance), GetLocalAttribute(owner, ELocalAttributeType.MaxTeleportValue));
            }
        }

        // Needs the new Forward, so it has to follow SetForward.
        owner.Position = GetTargetPos(owner, distance);
        EntityManager.Instance.SetPos((int)owner.Id, owner.Position, isOrigin: true);
        XPlayPlayEffect.Show(data.endEffect, data.endEffectScale, EffectSeconds, owner);
    }

    private static float GetLocalAttribute(Unit owner, ELocalAttributeType type) =>
        owner.GetComponent<AttributeComponent>()?.GetLocalAttributeByType(type) ?? 0;

    private static float GetCollisionRadius(Unit unit) => unit.GetComponent<CollisionComponent>()?.CheckRadius ?? 0;

    private static void SetForward(Unit owner, Vector3 forward)
    {
        owner.Forward = forward;
        (EntityManager.Instance.Get((int)owner.Id) as CombatUnit)?.RootTran?.Forward = forward;
    }

    /// <summary>Landing position: closer than requested if other ships are in the way, or the current position.</summary>
    private static Vector3 GetTargetPos(Unit owner, float distance)
    {
        // Only landing points are tested, not the way there. A blocking ship of radius 30 cuts 200
        // to 169, which is tested again, so the result may be below MinJumpDistance.
        while (distance > 0)
        {
            var position = owner.Position + (owner.Forward * distance);
            if (FindBlockingShip(owner, position) is not { } blockingShip)
            {
                return position;
            }

            distance -= blockingShip.CheckRadius + 1;
        }

        return owner.Position;
    }

    private static CollisionComponent? FindBlockingShip(Unit owner, Vector3 position)
    {
        var radius = GetCollisionRadius(owner);
        foreach (var unit in owner.GetParent<UnitComponent>()?.AllUnits ?? [])
        {
            // Ships that just touch don't block: with radii of 20 and 30, a distance of 50 is
            // free.
            if (unit != owner && unit.EntityType == EntityType.Orv_Spaceship
                && unit.GetComponent<CollisionComponent>() is { } collision
                && Vector3.Distance(unit.Position, position) < radius + collision.CheckRadius)
            {
                return collision;
            }
        }

        return null;
    }
}
