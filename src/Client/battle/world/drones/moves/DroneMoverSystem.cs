using System.Numerics;
using FleetClient;
using FleetEngine;

namespace Orv;

/// <summary>Movement functions shared by all drones.</summary>
internal static class DroneMoverSystem
{
    private const float StepSeconds = GlobalDefine.FixedDeltaTime;

    /// <summary>Reads the speeds from the drone's table row and attributes.</summary>
    public static void InitSpeeds(this DroneMover self)
    {
        var droneRow = self.DroneComponent?.droneConfig;
        var distance = (float)(droneRow?.combatDistance ?? 0);
        self.deviceMaxSpeed = self.GetAttribute(AttributeTypeEnum.Device_MaxSpeed);
        (self.combatDistanceSqr, self.maxRoteSpeed) = (distance * distance, droneRow?.maxRoteSpeed ?? 0);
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
            DroneHelper.ReturnDrone(unit);
            return false;
        }

        return true;
    }

    /// <summary>Calls the attack movement while the drone is active. Afterwards lets it return.</summary>
    public static void UpdateFlight(this DroneMover self, Action<DroneMover, Unit> attackMove)
    {
        if (!self.IsFlying() || self.Unit is not { } unit)
        {
            return;
        }

        switch (self.DroneComponent?.droneState)
        {
            case DroneStateEnum.Alive:
                attackMove(self, unit);
                break;
            case DroneStateEnum.TimeOut:
                self.ReturnToShip(unit);
                break;
            default:
                return;
        }

        DroneHelper.SyncDroneRotationAndPos(unit);
    }

    /// <summary>Ship to fly around: the target of the drone's ship if it is near, otherwise the drone's ship.</summary>
    public static Spaceship GetShipToOrbit(this DroneMover self)
    {
        var owner = self.OwnerSP!;
        return owner.GetTargetSP() is { } target
            && Vector3.DistanceSquared(owner.Position, target.Position) < self.combatDistanceSqr ? target : owner;
    }

    /// <summary>Circles a ship at the radius of its hull or shield.</summary>
    public static void Orbit(this DroneMover self, Unit unit, Spaceship centre)
    {
        const float LookAhead = 0.5f;
        var (offset, axis) = (unit.position - centre.Position, self.arroundV3);
        if (axis.LengthSquared() > 0)
        {
            offset -= axis * Vector3.Dot(offset, axis) / axis.LengthSquared();
        }

        offset += (Vector3.Cross(axis, offset) - offset) * LookAhead;
        var destination = centre.Position + Maths.Normalize(offset) * centre.GetHorizontalMaxRadius();
        self.FlyTo(unit, destination - unit.position);
    }

    public static void FlyTo(this DroneMover self, Unit unit, Vector3 direction)
    {
        self.TurnTowards(unit, direction);
        unit.Position += unit.Forward * self.deviceMaxSpeed * StepSeconds;
    }

    public static void TurnTowards(this DroneMover self, Unit unit, Vector3 direction)
    {
        if (Maths.Normalize(direction) != Vector3.Zero)
        {
            unit.Rotation = Maths.Slerp(unit.rotation, Maths.LookRotation(direction), self.maxRoteSpeed * StepSeconds);
        }
    }

    private static void ReturnToShip(this DroneMover self, Unit unit)
    {
        var (offset, radius) = (self.OwnerSP!.Position - unit.position, self.OwnerSP!.GetHorizontalMaxRadius());
        if (offset.LengthSquared() > radius * radius)
        {
            self.FlyTo(unit, offset);
        }
        else
        {
            DroneHelper.ReturnDrone(unit);
        }
    }
}
