namespace FleetClient;

/// <summary>Where something is, seen from a ship, in six directions.</summary>
public enum DirTypeEnum { Forward = 0, Back = 1, ForwardLeft = 2, ForwardRight = 3, BackLeft = 4, BackRight = 5 }
