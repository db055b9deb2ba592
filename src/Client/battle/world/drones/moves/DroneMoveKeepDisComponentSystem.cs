using System.Numerics;
using FleetClient;
using FleetEngine;

namespace Orv;

public static class DroneMoveKeepDisComponentSystem
{
    private const float LeastDistance = 100f;
    private const float RadiusShare = 0.2f;

    /// <summary>Without a target that is near it circles its ship.</summary>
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

    /// <summary>Follows the target until the drone is there, stays for some seconds, then looks for another place.</summary>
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

    /// <summary>Ahead of a ship that moves, anywhere around one that stands.</summary>
    private static void ChoosePlace(this DroneMoveKeepDisComponent self, Spaceship target)
    {
        const float Sideways = 60f;
        var (way, most, stay) = (RandomSource.Shared.UnitVector(), 150f, 4f);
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
