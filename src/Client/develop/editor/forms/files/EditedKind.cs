namespace XPlay;

/// <summary>The kinds of files that designers change.</summary>
public enum EditedKind { Skill = 0, Emitter = 1, Role = 2 }
