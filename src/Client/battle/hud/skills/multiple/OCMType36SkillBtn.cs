namespace FleetClient;

/// <summary>For jumps to a place, or straight ahead as far as the ships go.</summary>
public sealed class OCMType36SkillBtn : OCMAimedSkillBtn;
