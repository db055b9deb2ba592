namespace FleetClient;

/// <summary>How far a shot has come.</summary>
public enum SkillTriggerStateEnum { None = 0, Delay = 1, Running = 2, Finish = 3 }
