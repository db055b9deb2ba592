namespace FleetClient;

/// <summary>For devices that work around their ships or ahead of them: a hold shows how far.</summary>
public sealed class OCMType30SkillBtn : OCMBaseSkillBtn;
