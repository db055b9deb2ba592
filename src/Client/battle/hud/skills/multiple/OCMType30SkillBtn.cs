namespace FleetClient;

/// <summary>Button for devices that work around or ahead of their ships. A long press shows the range.</summary>
public sealed class OCMType30SkillBtn : OCMBaseSkillBtn;
