namespace FleetClient;

/// <summary>
/// Formulas for weapon damage. Rates are in 1/10000. Keep the single precision and the order of operations: they affect
/// rounding, and the results must match those of the game server.
/// </summary>
public static class DamageRules
{
    private const int RateScale = 10000;
    private const float RateScaleF = 10000f;

    /// <summary>Minimum rate of critical damage.</summary>
    private const int MinCritDamage = 12000;

    /// <summary>Minimum fraction of damage that passes through armour.</summary>
    private const float MinDamageFraction = 0.15f;

    private const float ArmorWeight = 0.5f;
    private const float MinRange = 0.0001f;

    /// <summary>Probability that a shot hits.</summary>
    /// <param name="hitRate">Sum of the device's and its ship's hit rates.</param>
    /// <param name="evasionRate">Evasion rate of the target.</param>
    /// <param name="maxEvasionRate">Maximum evasion rate of the target.</param>
    /// <returns>Probability from 0 to 1.</returns>
    public static float GetHitChance(long hitRate, int evasionRate, int maxEvasionRate) =>
        Math.Min(Math.Max(hitRate - evasionRate, RateScale - (long)maxEvasionRate), RateScale) / RateScaleF;

    /// <summary>Probability that a hit is critical.</summary>
    /// <param name="crit">Sum of the device's and its ship's critical rates.</param>
    /// <param name="critDefense">Critical defence of the target.</param>
    /// <param name="maxCrit">Maximum critical rate of the attacker.</param>
    /// <returns>Probability from 0 to 1.</returns>
    public static float GetCritChance(long crit, int critDefense, int maxCrit) =>
        Math.Max(Math.Min(crit - critDefense, maxCrit), 0) / RateScaleF;

    /// <summary>Interpolates from the maximum value at the start of the range to the minimum at its end.</summary>
    public static int InterpolateDescending(float current, float minRange, float maxRange, int minValue, int maxValue) =>
        maxRange < MinRange ? Average(minValue, maxValue)
        : current <= minRange ? maxValue
        : current >= maxRange ? minValue
        : BattleMathf.Clamp(maxValue - ScaledOffset(current, minRange, maxRange, minValue, maxValue), minValue, maxValue);

    /// <summary>Interpolates from the minimum value at the start of the range to the maximum at its end.</summary>
    public static int InterpolateAscending(float current, float minRange, float maxRange, int minValue, int maxValue) =>
        maxRange < MinRange ? Average(minValue, maxValue)
        : current <= minRange ? minValue
        : current >= maxRange ? maxValue
        : BattleMathf.Clamp(minValue + ScaledOffset(current, minRange, maxRange, minValue, maxValue), minValue, maxValue);

    /// <summary>Damage of one projectile when several are fired at once.</summary>
    public static int CalculateDamagePerShot(int damage, int shotCount) =>
        shotCount < 1 ? damage : BattleMathf.CeilToInt(damage / (float)shotCount);

    /// <summary>Damage of a weapon, before shield and armour.</summary>
    /// <param name="damage">Damage of the device.</param>
    /// <param name="rate">Sum of the damage rates of attacker and target. May be negative.</param>
    /// <param name="maxReduction">Maximum damage reduction of the target.</param>
    public static int CalculateNormalDamage(int damage, long rate, int maxReduction) =>
        BattleMathf.CeilToInt(damage * Math.Max(RateScale + rate, RateScale - (long)maxReduction) / RateScaleF);

    /// <inheritdoc cref="CalculateNormalDamage"/>
    /// <param name="tacticsRate">Sum of the tactical damage rates of attacker and target.</param>
    public static int CalculateTacticalDamage(int damage, long rate, long tacticsRate, int maxReduction) => BattleMathf.CeilToInt(
        MathF.Max((RateScale + rate) * (RateScale + tacticsRate) / RateScaleF, RateScale - (long)maxReduction)
            * damage / RateScaleF);

    /// <summary>Damage of a critical hit.</summary>
    /// <param name="critDamage">
    /// Sum of the device's and its ship's critical damage, minus the target's defence against it.
    /// </param>
    public static int CalculateCriticalDamage(int damage, long critDamage) =>
        BattleMathf.CeilToInt(Math.Max(critDamage, MinCritDamage) * damage / RateScaleF);

    public static int CalculateShieldDamage(int damage, int shieldPercent) =>
        BattleMathf.CeilToInt((long)damage * shieldPercent / RateScaleF);

    /// <summary>Damage rate of a part of the hull.</summary>
    public static long CalculatePartRate(int damageRate, int maxReduction) =>
        Math.Max(RateScale + (long)damageRate, RateScale - (long)maxReduction);

    public static int CalculateArmorDamage(int damage, int armorPercent, long partRate) =>
        BattleMathf.CeilToInt(armorPercent / RateScaleF * damage * partRate / RateScaleF);

    /// <summary>Damage to a part of the hull, reduced by its armour.</summary>
    public static int CalculateStructureDamage(int damage, int armor, long partRate) => BattleMathf.CeilToInt(
        armor < 1 ? partRate * damage / RateScaleF
        : MathF.Max(damage / (armor * ArmorWeight + damage), MinDamageFraction) * (partRate * damage) / RateScaleF);

    public static int CalculateHullDamage(int structureDamage, int structurePercent) =>
        BattleMathf.CeilToInt((long)structureDamage * structurePercent / RateScaleF);

    private static int Average(int minValue, int maxValue) => BattleMathf.CeilToInt((minValue + maxValue) * 0.5f);

    private static int ScaledOffset(float current, float minRange, float maxRange, int minValue, int maxValue) =>
        BattleMathf.CeilToInt((current - minRange) * (maxValue - minValue) / (maxRange - minRange));
}
