/*
 * Computes one shot after another from numbers that are read once from a weapon and an attribute
 * list. SimulateShot draws for a hit, draws the damage, draws for a critical hit and then splits
 * the damage between armor, structure and hull. The fields never change, so each shot starts from
 * the same hit points and only Left carries a result out.
 */
using static FleetClient.AttributeTypeEnum;

namespace FleetClient.Bench;

/// <summary>
/// Baseline for judging a hit on a ship's bow: only the random draws and the formulas of <see cref="DamageRules"/>, with
/// all values in fields.
/// </summary>
/// <param name="gun">The weapon that fires.</param>
/// <param name="ship">Attributes of both the attacker and the target.</param>
internal sealed class HitBaseline(DeviceRData gun, List<PB.Attribute> ship)
{
    private const float MaxRandom = 0.99f;

    /// <summary>
    /// With one shot and one piece, the division in SimulateShot leaves the damage as it is, but
    /// the step is still executed.
    /// </summary>
    private readonly int minDamage = gun.m_damage1, maxDamage = gun.m_damage2, shotCount = 1, pieces = 1;
    private readonly int hitRate = gun.m_hitRate, crit = gun.m_crit, critDamage = gun.m_critDamage;
    private readonly int armorPercent = gun.m_armorDamagePercent, structurePercent = gun.m_structureDamagePercent;

    /// <summary>
    /// Looked up once here, because searching the list on each shot would add work that isn't part
    /// of the formula.
    /// </summary>
    private readonly int shipHitRate = GetAttributeValue(ship, SP_HitRate), shipCrit = GetAttributeValue(ship, SP_Crit);
    private readonly int maxCrit = GetAttributeValue(ship, SP_MaxCritRate), shipCritDamage =
        GetAttributeValue(ship, SP_CritDamage);
    private readonly int promoteRate = GetAttributeValue(ship, SP_DamagePromoteRate);

    private readonly int missRate = GetAttributeValue(ship, SP_MissRate), maxMissRate = GetAttributeValue(ship, SP_MaxMissRate);
    private readonly int critDef = GetAttributeValue(ship, SP_CritDef), critDamageDef = GetAttributeValue(ship, SP_CritDamageDef);
    private readonly int beHurtRate = GetAttributeValue(ship, SP_BeHurtRate), maxDamageReduction =
        GetAttributeValue(ship, SP_MaxFreeDamageRate);
    private readonly int partDamageRate = GetAttributeValue(ship, SP_BeHurtRateHead), maxPartDamageReduction =
        GetAttributeValue(ship, SP_MaxPartFreeDamageRate);
    private readonly int armorHp = GetAttributeValue(ship, SP_ArmorHpHead), structureHp =
        GetAttributeValue(ship, SP_StructureHpHead);
    private readonly int hullHp = GetAttributeValue(ship, SP_StructureHp);

    /// <summary>Remaining hit points of the target after the last hit.</summary>
    public (int Armor, int Structure, int Hull) Left { get; private set; }

    public void SimulateShot()
    {
        // A miss costs one draw and leaves Left as it was; a hit costs three. The sum is computed
        // as long, so that two large int rates can't overflow.
        if (!RollChance(DamageRules.GetHitChance((long)hitRate + shipHitRate, missRate, maxMissRate)))
        {
            return;
        }

        var damage = DamageRules.CalculateDamagePerShot(BattleMathf.RandomRange(minDamage, maxDamage), shotCount) / pieces;
        damage = DamageRules.CalculateNormalDamage(damage, (long)promoteRate + beHurtRate, maxDamageReduction);
        if (RollChance(DamageRules.GetCritChance((long)crit + shipCrit, critDef, maxCrit)))
        {
            damage = DamageRules.CalculateCriticalDamage(damage, (long)critDamage + shipCritDamage - critDamageDef);
        }

        var partFactor = DamageRules.CalculatePartRate(partDamageRate, maxPartDamageReduction);
        // Uses the armor before this hit. The hull damage below is derived from this result, so it
        // must be computed first.
        var structureDamage = DamageRules.CalculateStructureDamage(damage, armorHp, partFactor);
        Left = (
            Math.Max(armorHp - DamageRules.CalculateArmorDamage(damage, armorPercent, partFactor), 0),
            Math.Max(structureHp - structureDamage, 0),
            Math.Max(hullHp - DamageRules.CalculateHullDamage(structureDamage, structurePercent), 0));
    }

    /// <summary>
    /// Draws end at 0.99, so a chance of 1 always succeeds, and the strict comparison makes a
    /// chance of 0 fail.
    /// </summary>
    private static bool RollChance(float chance) => BattleMathf.RandomRange(0f, MaxRandom) < chance;

    /// <summary>
    /// An attribute missing from the list counts as 0; if an id occurs twice, the first one wins.
    /// </summary>
    private static int GetAttributeValue(List<PB.Attribute> attributes, AttributeTypeEnum type) =>
        attributes.Find(attribute => attribute.id == (int)type)?.value ?? 0;
}
