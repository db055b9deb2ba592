namespace Orv;

public static class SkillTypeExtensions
{
    /// <summary>True for beams: they stay at their mouth and do damage repeatedly along their whole length.</summary>
    public static bool IsLaserType(this ESkillType type) =>
        type is ESkillType.Laser or ESkillType.MainArtillery or ESkillType.SweepLaser or ESkillType.SpitFire;
}
