namespace FleetClient;

/// <summary>Whether a target flies the same way.</summary>
public enum TargetSPMoveDirTypeEnum { None = 0, Syntropy = 1, Reverse = 2 }
