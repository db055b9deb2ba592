namespace Orv;

public enum EBulletColliderType { Sphere = 0, Box = 1, RaycastNoCollider = 2 }

/// <summary>How a bullet finds its target: in steps, weaving at first, or not at all.</summary>
public enum EMoveTrackType { Normal = 0, Snake = 1, SweepLaser = 2 }

/// <summary>Whether a bullet goes through what it hits.</summary>
public enum EPenetrationType { DontPenetration = 0, RandomPenetration = 1, Penetration = 2 }
