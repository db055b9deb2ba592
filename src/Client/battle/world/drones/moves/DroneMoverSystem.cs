using System.Numerics;
using FleetClient;
using FleetEngine;

namespace Orv;

/// <summary>Movement functions shared by all drones.</summary>
internal static class DroneMoverSystem
{
    private const float Step = GlobalDefine.FixedDeltaTime;

    /// <summary>Reads the speeds from the drone's table row and attributes.</summary>
    public static void Prepare(this DroneMover self)
    {
        var row = self.DroneComponent?.droneConfig;
        var distance = (float)(row?.combatDistance ?? 0);
        self.deviceMaxSpeed = self.GetAttribute(AttributeTypeEnum.Device_MaxSpeed);
        (self.combatDistanceSqr, self.maxRoteSpeed) = (distance * distance, row?.maxRoteSpeed ?? 0);
    }

    /// <summary>True if the drone is active. If its ship was destroyed, returns the drone at once.</summary>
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

    /// <summary>Calls the attack movement while the drone is active. Afterwards lets it return.</summary>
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

    /// <summary>Ship to fly around: the target of the drone's ship if it is near, otherwise the drone's ship.</summary>
    public static Spaceship GetCentre(this DroneMover self)
    {
        var owner = self.OwnerSP!;
        return owner.GetTargetSP() is { } target
            && Vector3.DistanceSquared(owner.Position, target.Position) < self.combatDistanceSqr ? target : owner;
    }

    /// <summary>Circles a ship at the radius of its hull or shield.</summary>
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
