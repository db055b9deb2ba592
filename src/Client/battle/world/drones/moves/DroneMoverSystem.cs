using System.Numerics;
using FleetClient;
using FleetEngine;

namespace Orv;

/// <summary>What the ways of all drones share.</summary>
internal static class DroneMoverSystem
{
    private const float Step = GlobalDefine.FixedDeltaTime;

    /// <summary>Takes the drone's speeds from its row and its numbers.</summary>
    public static void Prepare(this DroneMover self)
    {
        var row = self.DroneComponent?.droneConfig;
        var distance = (float)(row?.combatDistance ?? 0);
        self.deviceMaxSpeed = self.GetAttribute(AttributeTypeEnum.Device_MaxSpeed);
        (self.combatDistanceSqr, self.maxRoteSpeed) = (distance * distance, row?.maxRoteSpeed ?? 0);
    }

    /// <summary>Whether there is a drone to fly. One whose ship is lost is taken back at once.</summary>
    public static bool IsFlying(this DroneMover self)
    {
        if (self.Unit is not { isActive: true } unit || self.OwnerSP is not { } owner)
        {
            return false;
        }

        if (owner.IsDestroy)
        {
            DroneHelper.Return(unit);
            return false;
        }

        return true;
    }

    /// <summary>Flies as long as the drone is out, then home.</summary>
    public static void Fly(this DroneMover self, Action<DroneMover, Unit> attack)
    {
        if (!self.IsFlying() || self.Unit is not { } unit)
        {
            return;
        }

        switch (self.DroneComponent?.droneState)
        {
            case DroneStateEnum.Alive:
                attack(self, unit);
                break;
            case DroneStateEnum.TimeOut:
                self.ComeBack(unit);
                break;
            default:
                return;
        }

        DroneHelper.SyncDroneRotationAndPos(unit);
    }

    /// <summary>What it flies around: its ship's target when that is near, else its ship.</summary>
    public static Spaceship GetCentre(this DroneMover self)
    {
        var owner = self.OwnerSP!;
        return owner.GetTargetSP() is { } target
            && Vector3.DistanceSquared(owner.Position, target.Position) < self.combatDistanceSqr ? target : owner;
    }

    /// <summary>Circles a ship as far out as its hull or shield.</summary>
    public static void Orbit(this DroneMover self, Unit unit, Spaceship centre)
    {
        const float Ahead = 0.5f;
        var (way, axis) = (unit.position - centre.Position, self.arroundV3);
        if (axis.LengthSquared() > 0)
        {
            way -= axis * Vector3.Dot(way, axis) / axis.LengthSquared();
        }

        way += (Vector3.Cross(axis, way) - way) * Ahead;
        var aim = centre.Position + Maths.Normalize(way) * centre.GetHorizontalMaxRadius();
        self.FlyTo(unit, aim - unit.position);
    }

    public static void FlyTo(this DroneMover self, Unit unit, Vector3 way)
    {
        self.Turn(unit, way);
        unit.Position += unit.Forward * self.deviceMaxSpeed * Step;
    }

    public static void Turn(this DroneMover self, Unit unit, Vector3 way)
    {
        if (Maths.Normalize(way) != Vector3.Zero)
        {
            unit.Rotation = Maths.Slerp(unit.rotation, Maths.LookRotation(way), self.maxRoteSpeed * Step);
        }
    }

    private static void ComeBack(this DroneMover self, Unit unit)
    {
        var (way, radius) = (self.OwnerSP!.Position - unit.position, self.OwnerSP!.GetHorizontalMaxRadius());
        if (way.LengthSquared() > radius * radius)
        {
            self.FlyTo(unit, way);
        }
        else
        {
            DroneHelper.Return(unit);
        }
    }
}
