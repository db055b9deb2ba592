/*
 * Declares a stage row and its category class.
 */
namespace Orv.Config;

/// <summary>Stage of the Multiverse mode: enemy ship, points and reward.</summary>
public sealed class MultiverseStage : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    /// <summary>
    /// The stage number itself is the key, so renumbering a stage also changes the value by which
    /// its row is found.
    /// </summary>
    [KeyColumn(2)] public int stage { get; set; }
    [Column(3)] public string? info { get; set; }
    [Column(4)] public int point { get; set; }
    [Column(5)] public string? reward { get; set; }
    [Column(6)] public int[]? enemyShip { get; set; }
    [Column(7)] public string? iconRN { get; set; }
}

[Config]
public sealed class MultiverseStageCategory : ConfigTable<MultiverseStageCategory, MultiverseStage>;
