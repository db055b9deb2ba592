/*
 * Moves a drone between firing positions around a target. ExecuteAround first lets CalTargetPos
 * update targetPos and then either flies there or, once near enough, turns to the target and
 * allows the attack. The cycle is choose, approach, wait and choose again, held in arroundV3,
 * isArrive and waitTime. Here arroundV3 is the direction from the target to the position, but
 * Orbit reads the same field as its axis.
 */
using System.Numerics;
using FleetClient;
using FleetEngine;

namespace Orv;

public static class DroneMoveKeepDisComponentSystem
{
    private const float MinDistance = 100f;
    private const float RadiusFactor = 0.2f;

    /// <summary>Moves the drone. If no target is near, it circles its ship.</summary>
    internal static void ExecuteAround(this DroneMoveKeepDisComponent self, Unit unit)
    {
        var centre = self.GetShipToOrbit();
        // GetShipToOrbit falls back to the drone's own ship, so this means that no target is near.
        if (centre == self.OwnerSP)
        {
            self.Orbit(unit, centre);
            return;
        }

        self.CalTargetPos(unit, centre);
        var offset = self.targetPos - unit.position;
        if (offset.Length() <= self.arriveDisTV)
        {
            self.TurnTowards(unit, centre.Position - unit.position);
            // The fixed update clears CanAttack before this method runs, so it has to be set again
            // on each update at the position.
            self.DroneComponent?.CanAttack = true;
        }
        else
        {
            self.FlyTo(unit, offset);
        }
    }

    /// <summary>Updates the target position. The drone stays there for some seconds, then gets another one.</summary>
    private static void CalTargetPos(this DroneMoveKeepDisComponent self, Unit unit, Spaceship target)
    {
        // A zero direction means that no position was chosen yet, which leads to ChoosePosition on
        // the first call.
        if (self.arroundV3 != Vector3.Zero && !self.isArrive)
        {
            // Calculated anew during the approach, so the position moves along with the target.
            // While the drone waits, it stays fixed.
            self.targetPos = target.Position + self.arroundV3 * self.targetDis;
            if (Vector3.Distance(self.targetPos, unit.position) < self.arriveDisTV)
            {
                (self.isArrive, self.waitTime) = (true, 0);
            }
        }
        else if (self.isArrive && self.waitTime < self.waitTimeTV)
        {
            self.waitTime += GlobalDefine.FixedDeltaTime;
        }
        else
        {
            // Reached before the first choice and after the waiting time has run out.
            self.ChoosePosition(target);
        }
    }

    /// <summary>Chooses a position: ahead of a moving target, or in any direction from one that stands still.</summary>
    private static void ChoosePosition(this DroneMoveKeepDisComponent self, Spaceship target)
    {
        const float MaxSideAngle = 60f;
        var (direction, maxDistance, staySeconds) = (RandomSource.Shared.NextDirection(), 150f, 4f);
        if (target.GetCurSpeed() > 0)
        {
            var rotation = Maths.AngleAxis(RandomSource.Shared.Range(-MaxSideAngle, MaxSideAngle), Vector3.UnitY);
            // Turns the target's forward direction by up to 60 degrees to either side, which puts
            // the drone ahead of it.
            direction = Vector3.Transform(target.RootTran?.Forward ?? Vector3.UnitZ, rotation);
            (maxDistance, staySeconds) = (125f, 3f);
        }

        self.waitTimeTV = staySeconds;
        // For a radius of 200 the distance is 40 plus 100 to 150, so 140 to 190; for a moving
        // target it is at most 165.
        self.targetDis = RadiusFactor * target.GetHorizontalMaxRadius()
            + RandomSource.Shared.Range(MinDistance, maxDistance);
        // Without the Y part, the position lies at the height of the target.
        self.arroundV3 = Maths.Normalize(direction with { Y = 0 });
        self.targetPos = target.Position + self.arroundV3 * self.targetDis;
        (self.waitTime, self.isArrive) = (0, false);
    }
}
