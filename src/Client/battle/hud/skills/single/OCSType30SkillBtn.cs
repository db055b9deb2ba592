namespace FleetClient;

/// <summary>Button for a device that works around or ahead of its ship. A long press shows the range.</summary>
public sealed class OCSType30SkillBtn : OCSBaseSkillBtn;
