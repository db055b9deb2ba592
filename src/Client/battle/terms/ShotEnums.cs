namespace FleetClient;

/// <summary>What something that was fired is going through.</summary>
public enum SkillStateEnum { None = 0, Create = 1, Running = 2, Dying = 3, Dead = 4 }

/// <summary>How far a shot has come.</summary>
public enum SkillTriggerStateEnum { None = 0, Delay = 1, Running = 2, Finish = 3 }

/// <summary>The way that a shot flies.</summary>
public enum MoveTrackTypeEnum { Normal = 0, Snake = 1, SweepLaser = 2 }
