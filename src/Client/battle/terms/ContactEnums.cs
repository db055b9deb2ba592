namespace FleetClient;

/// <summary>Type of object to which a collider belongs.</summary>
public enum CollisionTypeEnum
{
    None = 0, SPPart = 1, Shield = 2, Skill = 3, Drone = 4, Aerolite = 5, AvoidCollider = 6, SPSelectHint = 7,
    Satellite = 8,
}

public enum CollisionCBTypeEnum { CollisionEnter = 0, CollisionStay = 1, CollisionExit = 2 }

public enum TriggerCBTypeEnum { TriggerEnter = 0, TriggerStay = 1, TriggerExit = 2 }
