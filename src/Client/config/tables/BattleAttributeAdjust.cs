/*
 * Holds attribute changes for battles, keyed by battleBuffId. A row has a single buffEffectValue
 * but a list in buffEffectAttribute, which is null if the field is absent.
 */
namespace Orv.Config;

/// <summary>Attribute change in battles, depending on the difficulty.</summary>
public sealed class BattleAttributeAdjust : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int battleBuffId { get; set; }
    [Column(3)] public int buffEffectValue { get; set; }
    [Column(4)] public int[]? buffEffectAttribute { get; set; }
    [Column(5)] public int targetFeatureTag { get; set; }
}

[Config]
public sealed class BattleAttributeAdjustCategory : ConfigTable<BattleAttributeAdjustCategory, BattleAttributeAdjust>;
