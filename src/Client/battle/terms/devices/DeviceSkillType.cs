namespace FleetClient;

/// <summary>Whether a device harms or helps.</summary>
public enum DeviceSkillType { None = 0, DamageSkill = 1, AssistSkill = 2 }
