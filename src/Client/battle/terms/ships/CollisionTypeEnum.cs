namespace FleetClient;

/// <summary>What a collider belongs to.</summary>
public enum CollisionTypeEnum
{
    None = 0, SPPart = 1, Shield = 2, Skill = 3, Drone = 4, Aerolite = 5, AvoidCollider = 6, SPSelectHint = 7,
    Satellite = 8,
}
