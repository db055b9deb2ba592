namespace Orv;

public enum EBulletColliderType { Sphere = 0, Box = 1, RaycastNoCollider = 2 }

/// <summary>Movement of a bullet: guided in steps, weaving at first, or not at all (sweeping laser).</summary>
public enum EMoveTrackType { Normal = 0, Snake = 1, SweepLaser = 2 }

/// <summary>Whether a bullet passes through its targets.</summary>
public enum EPenetrationType { DontPenetration = 0, RandomPenetration = 1, Penetration = 2 }
