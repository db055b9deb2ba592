/*
 * Exposes the attributes in the server's ship message as named properties. The constructor in the
 * class's main part turns the message's list into one dictionary, and each property here looks up
 * its own key on every read. The values cover combat rates first, then hit points by layer:
 * structure, armour and shield.
 */
using static FleetClient.AttributeTypeEnum;

namespace FleetClient;

// Initial attributes of the ship. Rates are in 1/10000.
public sealed partial class SpaceshipRData
{
    /// <summary>
    /// Filled once by the constructor from the message's attrs. The properties below only read it,
    /// so damage taken during the battle doesn't show in them.
    /// </summary>
    private readonly Dictionary<int, int> attributes;

    /// <summary>
    /// Returns the raw integer, so callers must scale it before multiplying: 2500 stands for 25%.
    /// </summary>
    public int m_hitRate => attributes.GetValueFromDic(SP_HitRate);
    public int m_missRate => attributes.GetValueFromDic(SP_MissRate);
    public int m_maxMissRate => attributes.GetValueFromDic(SP_MaxMissRate);
    public int m_damagePromoteRate => attributes.GetValueFromDic(SP_DamagePromoteRate);
    public int m_beHurtRate => attributes.GetValueFromDic(SP_BeHurtRate);
    public int m_maxFreeDamageRate => attributes.GetValueFromDic(SP_MaxFreeDamageRate);
    public int m_tacticsDamageRate => attributes.GetValueFromDic(SP_TacticsDamageRate);
    public int m_getTacticsDamageRate => attributes.GetValueFromDic(SP_GetTacticsDamageRate);
    public int m_crit => attributes.GetValueFromDic(SP_Crit);
    public int m_maxCritRate => attributes.GetValueFromDic(SP_MaxCritRate);
    public int m_critDef => attributes.GetValueFromDic(SP_CritDef);
    public int m_critDamage => attributes.GetValueFromDic(SP_CritDamage);
    public int m_critDamageDef => attributes.GetValueFromDic(SP_CritDamageDef);
    /// <summary>
    /// Each side of the hull has its own key beside the ship-wide m_beHurtRate. The values aren't
    /// combined here.
    /// </summary>
    public int m_beHurtRateHead => attributes.GetValueFromDic(SP_BeHurtRateHead);
    public int m_beHurtRateTail => attributes.GetValueFromDic(SP_BeHurtRateTail);
    public int m_beHurtRateLeft => attributes.GetValueFromDic(SP_BeHurtRateLeft);
    public int m_beHurtRateRight => attributes.GetValueFromDic(SP_BeHurtRateRight);
    public int m_maxPartFreeDamageRate => attributes.GetValueFromDic(SP_MaxPartFreeDamageRate);

    public int m_structureMaxHp => attributes.GetValueFromDic(SP_StructureMaxHp);
    /// <summary>
    /// Read from its own key and not derived from the maximum, so a ship can start with less than
    /// full structure.
    /// </summary>
    public int m_structureCurHp => attributes.GetValueFromDic(SP_StructureHp);
    public int m_structureMaxHpHead => attributes.GetValueFromDic(SP_StructureMaxHpHead);
    public int m_structureCurHpHead => attributes.GetValueFromDic(SP_StructureHpHead);
    public int m_structureMaxHpTail => attributes.GetValueFromDic(SP_StructureMaxHpTail);
    public int m_structureCurHpTail => attributes.GetValueFromDic(SP_StructureHpTail);
    public int m_structureMaxHpLeft => attributes.GetValueFromDic(SP_StructureMaxHpLeft);
    public int m_structureCurHpLeft => attributes.GetValueFromDic(SP_StructureHpLeft);
    public int m_structureMaxHpRight => attributes.GetValueFromDic(SP_StructureMaxHpRight);
    public int m_structureCurHpRight => attributes.GetValueFromDic(SP_StructureHpRight);
    /// <summary>
    /// Armour has values only for the four sides, while structure also has a ship-wide pair.
    /// </summary>
    public int m_armorMaxHpHead => attributes.GetValueFromDic(SP_ArmorMaxHpHead);
    public int m_armorCurHpHead => attributes.GetValueFromDic(SP_ArmorHpHead);
    public int m_armorMaxHpTail => attributes.GetValueFromDic(SP_ArmorMaxHpTail);
    public int m_armorCurHpTail => attributes.GetValueFromDic(SP_ArmorHpTail);
    public int m_armorMaxHpLeft => attributes.GetValueFromDic(SP_ArmorMaxHpLeft);
    public int m_armorCurHpLeft => attributes.GetValueFromDic(SP_ArmorHpLeft);
    public int m_armorMaxHpRight => attributes.GetValueFromDic(SP_ArmorMaxHpRight);
    public int m_armorCurHpRight => attributes.GetValueFromDic(SP_ArmorHpRight);
    /// <summary>
    /// The shield has one pair for the whole ship and no values by side.
    /// </summary>
    public int m_shieldMaxHp => attributes.GetValueFromDic(SP_ShieldMaxHp);
    public int m_shieldCurHp => attributes.GetValueFromDic(SP_ShieldHp);
}
