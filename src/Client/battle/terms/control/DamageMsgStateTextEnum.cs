namespace FleetClient;

/// <summary>A word in the place of a damage number.</summary>
public enum DamageMsgStateTextEnum { None = 0, Evade = 1, Immune = 2, UnWeapon = 3, InWeapon = 4, Fire = 5 }
