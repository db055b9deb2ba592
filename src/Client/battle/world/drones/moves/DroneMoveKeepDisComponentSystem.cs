using System.Numerics;
using FleetClient;
using FleetEngine;

namespace Orv;

public static class DroneMoveKeepDisComponentSystem
{
    private const float LeastDistance = 100f;
    private const float RadiusShare = 0.2f;

    /// <summary>Moves the drone. If no target is near, it circles its ship.</summary>
    internal static void ExecuteAround(this DroneMoveKeepDisComponent self, Unit unit)
    {
        var centre = self.GetCentre();
        if (centre == self.OwnerSP)
        {
            self.Orbit(unit, centre);
            return;
        }

        self.CalTargetPos(unit, centre);
        var way = self.targetPos - unit.position;
        if (way.Length() <= self.arriveDisTV)
        {
            self.Turn(unit, centre.Position - unit.position);
            self.DroneComponent?.CanAttack = true;
        }
        else
        {
            self.FlyTo(unit, way);
        }
    }

    /// <summary>Updates the target position. The drone stays there for some seconds, then gets another one.</summary>
    private static void CalTargetPos(this DroneMoveKeepDisComponent self, Unit unit, Spaceship target)
    {
        if (self.arroundV3 != Vector3.Zero && !self.isArrive)
        {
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
            self.ChoosePlace(target);
        }
    }

    /// <summary>Chooses a position: ahead of a moving target, or in any direction from one that stands still.</summary>
    private static void ChoosePlace(this DroneMoveKeepDisComponent self, Spaceship target)
    {
        const float Sideways = 60f;
        var (way, most, stay) = (RandomSource.Shared.NextDirection(), 150f, 4f);
        if (target.GetCurSpeed() > 0)
        {
            var turn = Maths.AngleAxis(RandomSource.Shared.Range(-Sideways, Sideways), Vector3.UnitY);
            way = Vector3.Transform(target.RootTran?.Forward ?? Vector3.UnitZ, turn);
            (most, stay) = (125f, 3f);
        }

        self.waitTimeTV = stay;
        self.targetDis = RadiusShare * target.GetHorizontalMaxRadius()
            + RandomSource.Shared.Range(LeastDistance, most);
        self.arroundV3 = Maths.Normalize(way with { Y = 0 });
        self.targetPos = target.Position + self.arroundV3 * self.targetDis;
        (self.waitTime, self.isArrive) = (0, false);
    }
}
