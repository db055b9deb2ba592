namespace FleetClient;

/// <summary>Frame rate setting: 30, 60 or 90 frames per second.</summary>
public enum EFrameRate { Normal = 0, HigtRate = 1, SuperHightRate = 2 }
