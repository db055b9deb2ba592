namespace FleetClient;

/// <summary>Which path of a ship is drawn.</summary>
public enum SPMovePathHintStateEnum { None = 0, CurSPMovePath = 1, SetupingMovePath = 2 }
