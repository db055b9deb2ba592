namespace FleetClient;

/// <summary>Determines whether all or any of the conditions must be met for a ship to enter the battle.</summary>
public enum NpcSPEquipCondCombineTypeEnum { All = 1, Any = 2 }
