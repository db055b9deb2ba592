namespace FleetClient;

/// <summary>How the conditions combine under which a ship comes into a battle.</summary>
public enum NpcSPEquipCondCombineTypeEnum { All = 1, Any = 2 }
