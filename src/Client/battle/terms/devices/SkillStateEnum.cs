namespace FleetClient;

/// <summary>What something that was fired is going through.</summary>
public enum SkillStateEnum { None = 0, Create = 1, Running = 2, Dying = 3, Dead = 4 }
