namespace FleetClient;

/// <summary>Where something is, whichever side.</summary>
public enum ThreeDirTypeEnum { Forward = 0, Back = 1, Side = 2 }

/// <summary>Where something is, seen from a ship.</summary>
public enum FourDirTypeEnum { Forward = 0, Back = 1, Left = 2, Right = 3 }

/// <summary>Where something is, seen from a ship, in six directions.</summary>
public enum DirTypeEnum { Forward = 0, Back = 1, ForwardLeft = 2, ForwardRight = 3, BackLeft = 4, BackRight = 5 }
