/*
 * Declares a recipe row, keyed by formulaId, and the category class for it.
 */
namespace Orv.Config;

/// <summary>Recipe for legion manufacturing: product and required materials.</summary>
public sealed class LegionManufacture : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int formulaId { get; set; }
    [Column(3)] public string? formulaName { get; set; }
    [Column(4)] public int mainType { get; set; }
    [Column(5)] public int priority { get; set; }
    /// <summary>
    /// The condition, products and material are nullable strings, not arrays, so their contents
    /// must be parsed before use, while money, capacity and both times are plain ints.
    /// </summary>
    [Column(6)] public string? precondition { get; set; }
    [Column(7)] public string? products { get; set; }
    [Column(8)] public string? material { get; set; }
    [Column(9)] public int money { get; set; }
    [Column(10)] public int capacity { get; set; }
    [Column(11)] public int time { get; set; }
    [Column(12)] public int helpTime { get; set; }
}

[Config]
public sealed class LegionManufactureCategory : ConfigTable<LegionManufactureCategory, LegionManufacture>;
