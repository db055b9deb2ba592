/*
 * Keeps the subsystems of ships, keyed by subsystemId and index together, so rows that share a
 * subsystemId are told apart by their index.
 */
namespace Orv.Config;

/// <summary>Subsystem of a ship: main attribute, and number of additional attributes.</summary>
public sealed class SpaceshipSubsystemPlan : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int subsystemId { get; set; }
    [KeyColumn(3)] public int index { get; set; }
    [Column(4)] public string? name { get; set; }
    [Column(5)] public string? desc { get; set; }
    [Column(6)] public string? iconRN { get; set; }
    [Column(7)] public string? transformCost { get; set; }
    [Column(8)] public int attributePlan { get; set; }
    [Column(9)] public int weight { get; set; }
    /// <summary>
    /// A single number, because a row has one main attribute. The columns for the additional
    /// attributes are text and have to be parsed first, even subAttributeNum, which holds their
    /// number.
    /// </summary>
    [Column(10)] public int mainAttributeId { get; set; }
    [Column(11)] public string? subAttributeNum { get; set; }
    [Column(12)] public string? subAttributeoptionalId { get; set; }
    [Column(13)] public string? initialValue { get; set; }
}

[Config]
public sealed class SpaceshipSubsystemPlanCategory
    : MultiKeyTable<SpaceshipSubsystemPlanCategory, SpaceshipSubsystemPlan>;
