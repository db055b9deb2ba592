/*
 * Describes one charging plan per row, keyed by chargePlanId, which Spaceship refers to by the
 * same name. There is no level column, so a plan is a single row.
 */
namespace Orv.Config;

/// <summary>Energy charging of a ship: energy limits, charging time and cooldown.</summary>
public sealed class SpaceshipChargePlan : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int chargePlanId { get; set; }
    [Column(3)] public string? chargeName { get; set; }
    [Column(4)] public int chargeType { get; set; }
    [Column(5)] public int stopCharge { get; set; }
    [Column(6)] public int openMaxEnergy { get; set; }
    /// <summary>
    /// Lower end of a range with recoverEnergyMax; nothing here enforces that it is the smaller
    /// one.
    /// </summary>
    [Column(7)] public int recoverEnergyMin { get; set; }
    [Column(8)] public int recoverEnergyMax { get; set; }
    [Column(9)] public int chargeTime { get; set; }
    [Column(10)] public int cooldownTime { get; set; }
    /// <summary>
    /// Can be null, as can chargeEffect, so a plan need not have either.
    /// </summary>
    [Column(11)] public int[]? chargeBuff { get; set; }
    [Column(12)] public string? chargeEffect { get; set; }
}

[Config]
public sealed class SpaceshipChargePlanCategory : ConfigTable<SpaceshipChargePlanCategory, SpaceshipChargePlan>;
