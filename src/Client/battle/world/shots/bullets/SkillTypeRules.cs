namespace Orv;

public static class SkillTypeRules
{
    /// <summary>Whether it is a beam: it stays with its mouth, and hits all along its length again and again.</summary>
    public static bool IsLaserType(this ESkillType type) =>
        type is ESkillType.Laser or ESkillType.MainArtillery or ESkillType.SweepLaser or ESkillType.SpitFire;
}
