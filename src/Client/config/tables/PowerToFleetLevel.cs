/*
 * Pairs a fleetLevel with a lower and an upper power; with the level as key, finding the level for
 * a power takes a search.
 */
namespace Orv.Config;

/// <summary>Range of power values for a fleet level.</summary>
public sealed class PowerToFleetLevel : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int fleetLevel { get; set; }
    [Column(3)] public int fleetMinPower { get; set; }
    [Column(4)] public int fleetMaxPower { get; set; }
}

[Config]
public sealed class PowerToFleetLevelCategory : ConfigTable<PowerToFleetLevelCategory, PowerToFleetLevel>;
