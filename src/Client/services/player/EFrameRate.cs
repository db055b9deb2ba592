namespace FleetClient;

/// <summary>30, 60 and 90 frames a second.</summary>
public enum EFrameRate { Normal = 0, HigtRate = 1, SuperHightRate = 2 }
