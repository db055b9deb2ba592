namespace FleetClient;

/// <summary>
/// What a weapon does, in numbers alone. Rates are ten-thousandths. Single precision and the order of the steps decide
/// how results are rounded, and the game server counts the same way.
/// </summary>
public static class DamageRules
{
    private const int Full = 10000;
    private const float FullF = 10000f;

    /// <summary>Critical hits do at least this.</summary>
    private const int LeastCritDamage = 12000;

    /// <summary>What armour lets through at least.</summary>
    private const float LeastShare = 0.15f;

    private const float ArmorWeight = 0.5f;
    private const float NoRange = 0.0001f;

    /// <param name="hitRate">Of the device and its ship.</param>
    /// <param name="missRate">Of the target.</param>
    /// <param name="maxMissRate">The most that the target can dodge.</param>
    /// <returns>0 to 1.</returns>
    public static float HitChance(long hitRate, int missRate, int maxMissRate) =>
        Math.Min(Math.Max(hitRate - missRate, Full - (long)maxMissRate), Full) / FullF;

    /// <param name="crit">Of the device and its ship.</param>
    /// <param name="critDef">Of the target.</param>
    /// <param name="maxCrit">The most that the attacker's ship can reach.</param>
    /// <returns>0 to 1.</returns>
    public static float CritChance(long crit, int critDef, int maxCrit) =>
        Math.Max(Math.Min(crit - critDef, maxCrit), 0) / FullF;

    /// <summary>The most at the lower end of a range, the least at the upper one.</summary>
    public static int LinearDesc(float cur, float minR, float maxR, int minV, int maxV) =>
        maxR < NoRange ? Average(minV, maxV)
        : cur <= minR ? maxV
        : cur >= maxR ? minV
        : BattleMathf.Clamp(maxV - Change(cur, minR, maxR, minV, maxV), minV, maxV);

    /// <summary>The least at the lower end of a range, the most at the upper one.</summary>
    public static int LinearAsc(float cur, float minR, float maxR, int minV, int maxV) =>
        maxR < NoRange ? Average(minV, maxV)
        : cur <= minR ? minV
        : cur >= maxR ? maxV
        : BattleMathf.Clamp(minV + Change(cur, minR, maxR, minV, maxV), minV, maxV);

    /// <summary>One shot of several that are fired at once.</summary>
    public static int Share(int damage, int shots) =>
        shots < 1 ? damage : BattleMathf.CeilToInt(damage / (float)shots);

    /// <param name="damage">Of the device.</param>
    /// <param name="rate">What attacker and target add, which may be below 0.</param>
    /// <param name="maxFree">The most that the target can ward off.</param>
    public static int Normal(int damage, long rate, int maxFree) =>
        BattleMathf.CeilToInt(damage * Math.Max(Full + rate, Full - (long)maxFree) / FullF);

    /// <inheritdoc cref="Normal"/>
    /// <param name="tacticsRate">What both add for tactical devices.</param>
    public static int Tactical(int damage, long rate, long tacticsRate, int maxFree) => BattleMathf.CeilToInt(
        MathF.Max((Full + rate) * (Full + tacticsRate) / FullF, Full - (long)maxFree) * damage / FullF);

    /// <param name="critDamage">Of the device and its ship, less what the target wards off.</param>
    public static int Critical(int damage, long critDamage) =>
        BattleMathf.CeilToInt(Math.Max(critDamage, LeastCritDamage) * damage / FullF);

    public static int Shield(int damage, int shieldPercent) =>
        BattleMathf.CeilToInt((long)damage * shieldPercent / FullF);

    /// <summary>How much harder a part of a hull is hit.</summary>
    public static long PartRate(int beHurtRate, int maxFree) => Math.Max(Full + (long)beHurtRate, Full - (long)maxFree);

    public static int Armor(int damage, int armorPercent, long partRate) =>
        BattleMathf.CeilToInt(armorPercent / FullF * damage * partRate / FullF);

    /// <summary>What a part loses behind its armour, or without.</summary>
    public static int Structure(int damage, int armor, long partRate) => BattleMathf.CeilToInt(
        armor < 1 ? partRate * damage / FullF
        : MathF.Max(damage / (armor * ArmorWeight + damage), LeastShare) * (partRate * damage) / FullF);

    public static int Hull(int structureDamage, int structurePercent) =>
        BattleMathf.CeilToInt((long)structureDamage * structurePercent / FullF);

    private static int Average(int minV, int maxV) => BattleMathf.CeilToInt((minV + maxV) * 0.5f);

    private static int Change(float cur, float minR, float maxR, int minV, int maxV) =>
        BattleMathf.CeilToInt((cur - minR) * (maxV - minV) / (maxR - minR));
}
