using System.Numerics;

namespace Orv;

/// <summary>Flies a drone, step by step.</summary>
public abstract class DroneMover : DronePart
{
    /// <summary>Units a second.</summary>
    public float deviceMaxSpeed { get; set; }

    public float combatDistanceSqr { get; set; }

    /// <summary>The share of a turn that it makes in a second; 30 and more is at once.</summary>
    public float maxRoteSpeed { get; set; }

    /// <summary>What it circles around; zero for the straight way.</summary>
    public Vector3 arroundV3 { get; set; }
}
