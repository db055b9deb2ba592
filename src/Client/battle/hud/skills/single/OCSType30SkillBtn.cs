namespace FleetClient;

/// <summary>For a device that works around the ship or ahead of it: a hold shows how far.</summary>
public sealed class OCSType30SkillBtn : OCSBaseSkillBtn;
