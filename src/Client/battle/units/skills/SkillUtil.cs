namespace FleetClient;

public static class SkillUtil
{
    /// <summary>Name of a projectile type for developers, or an empty string.</summary>
    public static string GetNameBySkillType(SkillTypeEnum skillType) =>
        skillType is >= SkillTypeEnum.Bullet and <= SkillTypeEnum.EMP and not SkillTypeEnum.Teleport
            ? skillType.ToString() : "";

    /// <summary>Number of projectiles that a device fires at once. Doubled for projectiles with a halo.</summary>
    public static int GetSkillNum(int perShootNumber, int virtualMuzzleNum, int haloRange) =>
        perShootNumber * virtualMuzzleNum * (haloRange > 0 ? 2 : 1);
}
