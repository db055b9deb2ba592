/*
 * Keeps the refit positions of ships. A plan spans several rows, one for each positionIndex, and a
 * lookup needs refitPlanId as well as the position.
 */
namespace Orv.Config;

/// <summary>Position on a ship that can be refitted, and the available refits.</summary>
public sealed class SpaceshipRefitPlan : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int refitPlanId { get; set; }
    [KeyColumn(3)] public int positionIndex { get; set; }
    [Column(4)] public int hasRefitSystem { get; set; }
    [Column(5)] public string? systemName { get; set; }
    [Column(6)] public string? icon { get; set; }
    /// <summary>
    /// Text rather than an int array, so it must be parsed before single refits can be read; may be
    /// null.
    /// </summary>
    [Column(7)] public string? refitList { get; set; }
    [Column(8)] public int refitAttributeId { get; set; }
    [Column(9)] public int slot { get; set; }
}

[Config]
public sealed class SpaceshipRefitPlanCategory : MultiKeyTable<SpaceshipRefitPlanCategory, SpaceshipRefitPlan>;
