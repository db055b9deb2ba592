namespace FleetClient;

/// <summary>Whose ships are counted.</summary>
public enum ASPNCCampEnum { All = 0, Ally = 1, Enemy = 2, Player = 3 }
