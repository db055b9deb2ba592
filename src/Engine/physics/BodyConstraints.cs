namespace FleetEngine;

/// <summary>
/// Ways in which a body cannot be moved by forces and contacts. Writing its transform still moves it.
/// </summary>
[Flags]
public enum BodyConstraints
{
    None = 0,
    FreezePositionX = 2,
    FreezePositionY = 4,
    FreezePositionZ = 8,
    FreezeRotationX = 16,
    FreezeRotationY = 32,
    FreezeRotationZ = 64,
}
