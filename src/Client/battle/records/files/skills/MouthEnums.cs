namespace Orv;

/// <summary>How long a mouth rests after a round: always the same, or by chance.</summary>
public enum EMouthEmitRoundType { Pulse = 0, Random = 1 }

/// <summary>How long it rests after a group of bullets: not at all, always the same, or by chance.</summary>
public enum EMouthEmitBulletType { Single = 0, Pulse = 1, Random = 2 }

/// <summary>Whether new bullets turn to the target or keep the mouth's heading.</summary>
public enum EShootDirection { TargetDir = 0, MouthDir = 1 }

/// <summary>How the heading of one bullet after another wanders.</summary>
public enum EStrafeType { None = 0, Loop = 1, Random = 2 }
