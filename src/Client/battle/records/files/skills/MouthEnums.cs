namespace Orv;

/// <summary>Whether the pause after a round is constant or random.</summary>
public enum EMouthEmitRoundType { Pulse = 0, Random = 1 }

/// <summary>Whether there is no pause after a group of bullets, a constant or a random one.</summary>
public enum EMouthEmitBulletType { Single = 0, Pulse = 1, Random = 2 }

/// <summary>Whether new bullets head towards the target or in the mouth's direction.</summary>
public enum EShootDirection { TargetDir = 0, MouthDir = 1 }

/// <summary>How the heading changes from one bullet to the next.</summary>
public enum EStrafeType { None = 0, Loop = 1, Random = 2 }
