namespace FleetClient;

/// <summary>A moment of two colliders that pass through each other.</summary>
public enum TriggerCBTypeEnum { TriggerEnter = 0, TriggerStay = 1, TriggerExit = 2 }
