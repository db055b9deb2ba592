namespace FleetClient;

/// <summary>What a ship does about a point of its path.</summary>
public enum PathPointTypeEnum { None = 0, Normal = 1, Rotate = 2, Back = 3 }
