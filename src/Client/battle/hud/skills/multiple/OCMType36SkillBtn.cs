namespace FleetClient;

/// <summary>Button for jumps to a chosen position, or straight ahead at maximum distance if none was chosen.</summary>
public sealed class OCMType36SkillBtn : OCMAimedSkillBtn;
