/*
 * Describes one captain plan per row, keyed by captainPlanId; Id is an ordinary column.
 */
namespace Orv.Config;

/// <summary>Captains that a ship can come with.</summary>
public sealed class SpaceshipCaptainPlan : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int captainPlanId { get; set; }
    [Column(3)] public int rate { get; set; }
    /// <summary>
    /// Can be null, so check it before choosing from it.
    /// </summary>
    [Column(4)] public int[]? random { get; set; }
}

[Config]
public sealed class SpaceshipCaptainPlanCategory : ConfigTable<SpaceshipCaptainPlanCategory, SpaceshipCaptainPlan>;
