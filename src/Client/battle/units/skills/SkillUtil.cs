namespace FleetClient;

public static class SkillUtil
{
    /// <summary>How developers call a kind of shot; "" for those without a name.</summary>
    public static string GetNameBySkillType(SkillTypeEnum skillType) =>
        skillType is >= SkillTypeEnum.Bullet and <= SkillTypeEnum.EMP and not SkillTypeEnum.Teleport
            ? skillType.ToString() : "";

    /// <summary>How many shots a device sends out at once. Those with a halo come twice.</summary>
    public static int GetSkillNum(int perShootNumber, int virtualMuzzleNum, int haloRange) =>
        perShootNumber * virtualMuzzleNum * (haloRange > 0 ? 2 : 1);
}
