namespace FleetClient;

/// <summary>
/// Formulas for weapon damage. Rates are in 1/10000. Keep the single precision and the order of operations: they affect
/// rounding, and the results must match those of the game server.
/// </summary>
public static class DamageRules
{
    private const int Full = 10000;
    private const float FullF = 10000f;

    /// <summary>Minimum rate of critical damage.</summary>
    private const int LeastCritDamage = 12000;

    /// <summary>Minimum fraction of damage that passes through armour.</summary>
    private const float LeastShare = 0.15f;

    private const float ArmorWeight = 0.5f;
    private const float NoRange = 0.0001f;

    /// <summary>Probability that a shot hits.</summary>
    /// <param name="hitRate">Sum of the device's and its ship's hit rates.</param>
    /// <param name="missRate">Evasion rate of the target.</param>
    /// <param name="maxMissRate">Maximum evasion rate of the target.</param>
    /// <returns>Probability from 0 to 1.</returns>
    public static float HitChance(long hitRate, int missRate, int maxMissRate) =>
        Math.Min(Math.Max(hitRate - missRate, Full - (long)maxMissRate), Full) / FullF;

    /// <summary>Probability that a hit is critical.</summary>
    /// <param name="crit">Sum of the device's and its ship's critical rates.</param>
    /// <param name="critDef">Critical defence of the target.</param>
    /// <param name="maxCrit">Maximum critical rate of the attacker.</param>
    /// <returns>Probability from 0 to 1.</returns>
    public static float CritChance(long crit, int critDef, int maxCrit) =>
        Math.Max(Math.Min(crit - critDef, maxCrit), 0) / FullF;

    /// <summary>Interpolates from the maximum value at the start of the range to the minimum at its end.</summary>
    public static int LinearDesc(float cur, float minR, float maxR, int minV, int maxV) =>
        maxR < NoRange ? Average(minV, maxV)
        : cur <= minR ? maxV
        : cur >= maxR ? minV
        : BattleMathf.Clamp(maxV - Change(cur, minR, maxR, minV, maxV), minV, maxV);

    /// <summary>Interpolates from the minimum value at the start of the range to the maximum at its end.</summary>
    public static int LinearAsc(float cur, float minR, float maxR, int minV, int maxV) =>
        maxR < NoRange ? Average(minV, maxV)
        : cur <= minR ? minV
        : cur >= maxR ? maxV
        : BattleMathf.Clamp(minV + Change(cur, minR, maxR, minV, maxV), minV, maxV);

    /// <summary>Damage of one projectile when several are fired at once.</summary>
    public static int Share(int damage, int shots) =>
        shots < 1 ? damage : BattleMathf.CeilToInt(damage / (float)shots);

    /// <summary>Damage of a weapon, before shield and armour.</summary>
    /// <param name="damage">Damage of the device.</param>
    /// <param name="rate">Sum of the damage rates of attacker and target. May be negative.</param>
    /// <param name="maxFree">Maximum damage reduction of the target.</param>
    public static int Normal(int damage, long rate, int maxFree) =>
        BattleMathf.CeilToInt(damage * Math.Max(Full + rate, Full - (long)maxFree) / FullF);

    /// <inheritdoc cref="Normal"/>
    /// <param name="tacticsRate">Sum of the tactical damage rates of attacker and target.</param>
    public static int Tactical(int damage, long rate, long tacticsRate, int maxFree) => BattleMathf.CeilToInt(
        MathF.Max((Full + rate) * (Full + tacticsRate) / FullF, Full - (long)maxFree) * damage / FullF);

    /// <summary>Damage of a critical hit.</summary>
    /// <param name="critDamage">
    /// Sum of the device's and its ship's critical damage, minus the target's defence against it.
    /// </param>
    public static int Critical(int damage, long critDamage) =>
        BattleMathf.CeilToInt(Math.Max(critDamage, LeastCritDamage) * damage / FullF);

    public static int Shield(int damage, int shieldPercent) =>
        BattleMathf.CeilToInt((long)damage * shieldPercent / FullF);

    /// <summary>Damage rate of a part of the hull.</summary>
    public static long PartRate(int beHurtRate, int maxFree) => Math.Max(Full + (long)beHurtRate, Full - (long)maxFree);

    public static int Armor(int damage, int armorPercent, long partRate) =>
        BattleMathf.CeilToInt(armorPercent / FullF * damage * partRate / FullF);

    /// <summary>Damage to a part of the hull, reduced by its armour.</summary>
    public static int Structure(int damage, int armor, long partRate) => BattleMathf.CeilToInt(
        armor < 1 ? partRate * damage / FullF
        : MathF.Max(damage / (armor * ArmorWeight + damage), LeastShare) * (partRate * damage) / FullF);

    public static int Hull(int structureDamage, int structurePercent) =>
        BattleMathf.CeilToInt((long)structureDamage * structurePercent / FullF);

    private static int Average(int minV, int maxV) => BattleMathf.CeilToInt((minV + maxV) * 0.5f);

    private static int Change(float cur, float minR, float maxR, int minV, int maxV) =>
        BattleMathf.CeilToInt((cur - minR) * (maxV - minV) / (maxR - minR));
}
