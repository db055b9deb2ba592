namespace XPlay;

/// <summary>Types of files that can be edited.</summary>
public enum EditedFileType { Skill = 0, Emitter = 1, Role = 2 }
