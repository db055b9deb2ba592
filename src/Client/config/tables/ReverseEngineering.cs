/*
 * Describes one conversion per row, keyed by formulaId. Since material is not the key, finding the
 * formulas for a material means filtering rows.
 */
namespace Orv.Config;

/// <summary>Reverse engineering: result of dismantling an item.</summary>
public sealed class ReverseEngineering : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int formulaId { get; set; }
    [Column(3)] public int convertType { get; set; }
    [Column(4)] public string? usePrecondition { get; set; }
    [Column(5)] public int material { get; set; }
    [Column(6)] public int time { get; set; }
    [Column(7)] public int num { get; set; }
    /// <summary>
    /// Text that can be null, so the reader parses the results, unlike material and num, which are
    /// plain numbers.
    /// </summary>
    [Column(8)] public string? products { get; set; }
    [Column(9)] public int convertRefitPointNum { get; set; }
    [Column(10)] public int attrId { get; set; }
}

[Config]
public sealed class ReverseEngineeringCategory : ConfigTable<ReverseEngineeringCategory, ReverseEngineering>;
