namespace FleetClient;

/// <summary>A part of a hull.</summary>
public enum SpaceshipPartTypeEnum { None = 0, Forward = 1, Back = 2, Left = 3, Right = 4 }
