/*
 * Judges single hits with the attributes looked up once, so that a run costs little more than the
 * random draws and the damage formulas. The field initialisers read the gun and the ship, and
 * Count then works from those fields alone. One attribute list serves as attacker and target. Hits
 * don't add up: each starts from the full armor, structure and hull, and a miss leaves the
 * previous result in place.
 */
using static FleetClient.AttributeTypeEnum;

namespace FleetClient.Bench;

/// <summary>
/// Baseline for judging a hit on a ship's bow: only the random draws and the formulas of <see cref="DamageRules"/>, with
/// all values in fields.
/// </summary>
/// <param name="gun">The weapon that fires.</param>
/// <param name="ship">Attributes of both the attacker and the target.</param>
internal sealed class BareHit(DeviceRData gun, List<PB.Attribute> ship)
{
    /// <summary>
    /// Draws go up to this value, so a chance above 0.99 succeeds every time, while a chance of 0
    /// fails because the comparison is strict.
    /// </summary>
    private const float HighestDraw = 0.99f;

    /// <summary>
    /// With one shot and one piece, the division in Count leaves the damage as it is.
    /// </summary>
    private readonly int least = gun.m_damage1, most = gun.m_damage2, shots = 1, pieces = 1;
    private readonly int hitRate = gun.m_hitRate, crit = gun.m_crit, critDamage = gun.m_critDamage;
    private readonly int armorPercent = gun.m_armorDamagePercent, structurePercent = gun.m_structureDamagePercent;

    private readonly int shipHitRate = Find(ship, SP_HitRate), shipCrit = Find(ship, SP_Crit);
    private readonly int maxCrit = Find(ship, SP_MaxCritRate), shipCritDamage = Find(ship, SP_CritDamage);
    private readonly int promoteRate = Find(ship, SP_DamagePromoteRate);

    private readonly int missRate = Find(ship, SP_MissRate), maxMissRate = Find(ship, SP_MaxMissRate);
    private readonly int critDef = Find(ship, SP_CritDef), critDamageDef = Find(ship, SP_CritDamageDef);
    private readonly int beHurtRate = Find(ship, SP_BeHurtRate), maxFree = Find(ship, SP_MaxFreeDamageRate);
    private readonly int partRate = Find(ship, SP_BeHurtRateHead), maxPartFree = Find(ship, SP_MaxPartFreeDamageRate);
    private readonly int armor = Find(ship, SP_ArmorHpHead), structure = Find(ship, SP_StructureHpHead);
    private readonly int hull = Find(ship, SP_StructureHp);

    /// <summary>Remaining hit points of the target after the last hit.</summary>
    public (int Armor, int Structure, int Hull) Left { get; private set; }

    /// <summary>
    /// Draws in a fixed order: hit, damage, critical. A miss returns after the first draw, so the
    /// number of draws per call varies between one and three.
    /// </summary>
    public void Count()
    {
        // One operand is widened to long before adding, so the sum of two large int attributes
        // can't overflow. The sums below do the same.
        if (!Draw(DamageRules.HitChance((long)hitRate + shipHitRate, missRate, maxMissRate)))
        {
            return;
        }

        var damage = DamageRules.DamagePerShot(BattleMathf.RandomRange(least, most), shots) / pieces;
        damage = DamageRules.Normal(damage, (long)promoteRate + beHurtRate, maxFree);
        if (Draw(DamageRules.CritChance((long)crit + shipCrit, critDef, maxCrit)))
        {
            damage = DamageRules.CriticalDamage(damage, (long)critDamage + shipCritDamage - critDamageDef);
        }

        var rate = DamageRules.PartRate(partRate, maxPartFree);
        // Structure damage depends on the armor before the hit, and the hull's share is taken from
        // it before it is capped by the remaining structure. Each remainder stops at 0.
        var structureDamage = DamageRules.StructureDamage(damage, armor, rate);
        Left = (
            Math.Max(armor - DamageRules.ArmorDamage(damage, armorPercent, rate), 0), Math.Max(structure - structureDamage, 0),
            Math.Max(hull - DamageRules.Hull(structureDamage, structurePercent), 0));
    }

    private static bool Draw(float chance) => BattleMathf.RandomRange(0f, HighestDraw) < chance;

    /// <summary>
    /// An attribute that the ship lacks counts as 0.
    /// </summary>
    private static int Find(List<PB.Attribute> attributes, AttributeTypeEnum type) =>
        attributes.Find(one => one.id == (int)type)?.value ?? 0;
}
