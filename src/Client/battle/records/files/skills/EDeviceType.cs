namespace XPlay;

/// <summary>Whether a mouth fires by itself or when the player says so.</summary>
public enum EDeviceType { Normal = 0, Tactics = 1 }
