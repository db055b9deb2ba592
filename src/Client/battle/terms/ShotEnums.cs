namespace FleetClient;

/// <summary>State of a projectile.</summary>
public enum SkillStateEnum { None = 0, Create = 1, Running = 2, Dying = 3, Dead = 4 }

/// <summary>Progress of a shot.</summary>
public enum SkillTriggerStateEnum { None = 0, Delay = 1, Running = 2, Finish = 3 }

/// <summary>Movement pattern of a projectile.</summary>
public enum MoveTrackTypeEnum { Normal = 0, Snake = 1, SweepLaser = 2 }
