namespace XPlay;

/// <summary>Whether a firing point belongs to an automatic weapon or a tactical device.</summary>
public enum EDeviceType { Normal = 0, Tactics = 1 }
