namespace FleetClient;

/// <summary>The way that a shot flies.</summary>
public enum MoveTrackTypeEnum { Normal = 0, Snake = 1, SweepLaser = 2 }
