namespace FleetClient;

/// <summary>What a collider belongs to.</summary>
public enum CollisionTypeEnum
{
    None = 0, SPPart = 1, Shield = 2, Skill = 3, Drone = 4, Aerolite = 5, AvoidCollider = 6, SPSelectHint = 7,
    Satellite = 8,
}

/// <summary>A moment of two bodies that touch.</summary>
public enum CollisionCBTypeEnum { CollisionEnter = 0, CollisionStay = 1, CollisionExit = 2 }

/// <summary>A moment of two colliders that pass through each other.</summary>
public enum TriggerCBTypeEnum { TriggerEnter = 0, TriggerStay = 1, TriggerExit = 2 }
