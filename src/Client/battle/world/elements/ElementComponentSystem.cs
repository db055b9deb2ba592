/*
 * Moves an asteroid and reports the ships it hits. StartMove sets it going, then UpdateMove runs
 * on each fixed update and ends the flight once the travelled distance exceeds lifeDis. Collision
 * checks come separately from ElementManagerComponentSystem.CheckElementCollisions and share only
 * the component's hitRecords with the reports.
 */
using FleetClient;
using PB;

namespace Orv;

public static class ElementComponentSystem
{
    /// <summary>Duration of a logic step in seconds.</summary>
    private const float StepSeconds = GlobalDefine.FixedDeltaTime;

    public static void StartMove(this ElementComponent self, float speed, float lifeDis) =>
        (self.curSpeed, self.lifeDis, self.isStartMove) = (speed, lifeDis, true);

    public static void UpdateMove(this ElementComponent self)
    {
        // Until StartMove has run, the asteroid neither moves nor uses up its distance.
        if (!self.isStartMove || self.GetParent<Unit>() is not { } unit)
        {
            return;
        }

        var movement = unit.Forward * self.curSpeed * StepSeconds;
        unit.Position += movement;
        // Adds the length of the real displacement, so the sum stays right even if Forward is not
        // a unit vector.
        self.cumulativeMoveDis += movement.Length();
        if (self.lifeDis < self.cumulativeMoveDis)
        {
            // Cleared first, so that a later step can't destroy the same asteroid again.
            self.isStartMove = false;
            var id = (int)unit.Id;
            unit.DomainScene()?.GetComponent<ElementManagerComponent>()?.DestroyElement(id);

            // Remove it from the scene too, otherwise ships would continue to fire at it.
            ElementManager.Instance.Remove(id);
        }
    }

    /// <summary>Reports a collision with each ship once. The judge decides the damage to both.</summary>
    public static void CheckCollisionWithSpaceShip(this ElementComponent self)
    {
        // Without a battle manager the status is null, which counts as not running.
        if (self.GetParent<Unit>() is not { IsDead: false } unit
            || unit.DomainScene()?.GetComponent<BattleManagerComponent>()?.GetBattleStatus() != true)
        {
            return;
        }

        try
        {
            foreach (var visible in unit.GetComponent<AOIEntity>()?.GetSeeUnitList() ?? [])
            {
                if (visible.Unit is { EntityType: EntityType.Orv_Spaceship, IsDead: false } ship
                    && !self.hitRecords.ContainsKey(ship.Id))
                {
                    self.CheckCollision(unit, ship);
                }
            }
        }
        catch (Exception error)
        {
            // An exception skips the remaining ships for this step only; the manager's loop still
            // goes on to the other asteroids.
            Log.Error($"{unit.Id}, error:{error}");
        }
    }

    /// <summary>Reports a collision in the next logic step.</summary>
    public static async OrvTask CallDamage(
        this ElementComponent self, int attackerId, int targetId, CollisionType collisionType, ShipPart part)
    {
        await StateFrameTimerComponent.Instance!.WaitFrameAsync(self.GetParent<Unit>()?.CancellationToken);
        ProcessorManager.Instance.C2SFightElementCollide(attackerId, targetId, collisionType, part);
    }

    private static void CheckCollision(this ElementComponent self, Unit unit, Unit ship)
    {
        if (ship.GetComponent<CollisionComponent>() is not { } shipCollision
            || unit.GetComponent<CollisionComponent>() is not { } elementCollision)
        {
            return;
        }

        foreach (var hit in shipCollision.IsIntersect(elementCollision, isPenetratedShield: false, isLaser: false))
        {
            if (hit.isIntersect)
            {
                // Recorded before the reports go out, as they wait a frame and the next check must
                // already skip this ship.
                self.hitRecords[ship.Id] = ship;
                var collisionType = hit.type == 1 ? CollisionType.CT_Shield : CollisionType.CT_ShipPart;
                // The part is the hit index plus one, so index 0 becomes part value 1.
                self.CallDamage((int)unit.Id, (int)ship.Id, collisionType, (ShipPart)(hit.index + 1)).Coroutine();
                // The mirrored report, with the ship as attacker, covers the damage to the
                // asteroid.
                self.CallDamage((int)ship.Id, (int)unit.Id, CollisionType.CT_Element, ShipPart.SP_None).Coroutine();
            }
        }
    }
}
