using System.Numerics;

namespace Orv;

/// <summary>Base class of drone movements. The drone's <see cref="DroneCombatType"/> determines the derived class.</summary>
public abstract class DroneMover : DroneComponentBase
{
    /// <summary>Maximum speed in units per second.</summary>
    public float deviceMaxSpeed { get; set; }

    public float combatDistanceSqr { get; set; }

    /// <summary>Fraction of a turn made per second. From 30 on, the drone turns at once.</summary>
    public float maxRoteSpeed { get; set; }

    /// <summary>Axis of the circular movement; zero for a straight flight.</summary>
    public Vector3 arroundV3 { get; set; }
}
