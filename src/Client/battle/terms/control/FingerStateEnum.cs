namespace FleetClient;

/// <summary>What a finger does on a button.</summary>
public enum FingerStateEnum { OnUp = 0, OnDown = 1, OnDrag = 2 }
