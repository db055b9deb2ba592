/*
 * Defines a crafting formula and its table, keyed by formulaId alone. Costs are split between text
 * columns for items and plain numbers for gold, capacity and time.
 */
namespace Orv.Config;

/// <summary>Blueprint: product and required materials.</summary>
public sealed class BlueprintFormula : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int formulaId { get; set; }
    /// <summary>
    /// Separate from the key: the number of the blueprint item is not the number to look the
    /// formula up by.
    /// </summary>
    [Column(3)] public int blueprintItem { get; set; }
    [Column(4)] public string? formulaName { get; set; }
    [Column(5)] public string? formulaNote { get; set; }
    [Column(6)] public int mainType { get; set; }
    [Column(7)] public int priority { get; set; }
    [Column(8)] public int needBlueprint { get; set; }
    /// <summary>
    /// An array of numbers, while usePrecondition is text, so the two conditions can't be read the
    /// same way.
    /// </summary>
    [Column(9)] public int[]? readPrecondition { get; set; }
    [Column(10)] public string? usePrecondition { get; set; }
    [Column(11)] public string? products { get; set; }
    [Column(12)] public string? material { get; set; }
    [Column(13)] public int gold { get; set; }
    [Column(14)] public int capacity { get; set; }
    [Column(15)] public int time { get; set; }
}

[Config]
public sealed class BlueprintFormulaCategory : ConfigTable<BlueprintFormulaCategory, BlueprintFormula>;
