/*
 * Defines a damage type and its table, keyed by damageTypeId. The three percentages are separate
 * columns, so a change to one leaves the others as they are.
 */
namespace Orv.Config;

/// <summary>Type of damage, and how strongly it affects shield, armour and structure.</summary>
public sealed class DamageType : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int damageTypeId { get; set; }
    [Column(3)] public string? damageTypeName { get; set; }
    [Column(4)] public string? damageTypeIcon { get; set; }
    [Column(5)] public int shieldDamagePercent { get; set; }
    [Column(6)] public int armorDamagePercent { get; set; }
    [Column(7)] public int structureDamagePercent { get; set; }
    /// <summary>
    /// Easily confused with getDamageTypeRateAttrId below. Both hold the number of an attribute,
    /// not a rate.
    /// </summary>
    [Column(8)] public int damageTypeRateAttrId { get; set; }
    [Column(9)] public int getDamageTypeRateAttrId { get; set; }
    [Column(10)] public int specialBuff { get; set; }
    [Column(11)] public string? specialBuffInfo { get; set; }
}

[Config]
public sealed class DamageTypeCategory : ConfigTable<DamageTypeCategory, DamageType>;
