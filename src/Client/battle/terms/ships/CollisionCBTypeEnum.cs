namespace FleetClient;

/// <summary>A moment of two bodies that touch.</summary>
public enum CollisionCBTypeEnum { CollisionEnter = 0, CollisionStay = 1, CollisionExit = 2 }
