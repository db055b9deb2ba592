namespace FleetClient;

/// <summary>Direction of a target, without distinguishing left and right.</summary>
public enum ThreeDirTypeEnum { Forward = 0, Back = 1, Side = 2 }

/// <summary>Direction of a target relative to a ship.</summary>
public enum FourDirTypeEnum { Forward = 0, Back = 1, Left = 2, Right = 3 }

/// <summary>Direction of a target relative to a ship, in six sectors.</summary>
public enum DirTypeEnum { Forward = 0, Back = 1, ForwardLeft = 2, ForwardRight = 3, BackLeft = 4, BackRight = 5 }
