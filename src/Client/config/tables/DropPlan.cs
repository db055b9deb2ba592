/*
 * Holds the possible drops of each plan, one item per row. A plan is the set of rows with the same
 * dropPlanId, told apart by order, which is why DropPlanCategory is a MultiKeyTable.
 */
namespace Orv.Config;

/// <summary>Possible drop of a plan: item, quantity, and weight in the random choice.</summary>
public sealed class DropPlan : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int dropPlanId { get; set; }
    /// <summary>
    /// Second part of the key, so it must differ between the rows of one plan but can repeat across
    /// plans.
    /// </summary>
    [KeyColumn(3)] public int order { get; set; }
    [Column(4)] public string? dropPlanInfo { get; set; }
    [Column(5)] public int randomType { get; set; }
    [Column(6)] public int maxDropNum { get; set; }
    [Column(7)] public int itemId { get; set; }
    [Column(8)] public string? itemInfo { get; set; }
    [Column(9)] public int[]? itemNumRange { get; set; }
    [Column(10)] public int weight { get; set; }
    [Column(11)] public int decoderRate { get; set; }
}

[Config]
public sealed class DropPlanCategory : MultiKeyTable<DropPlanCategory, DropPlan>;
