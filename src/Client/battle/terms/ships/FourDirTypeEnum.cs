namespace FleetClient;

/// <summary>Where something is, seen from a ship.</summary>
public enum FourDirTypeEnum { Forward = 0, Back = 1, Left = 2, Right = 3 }
