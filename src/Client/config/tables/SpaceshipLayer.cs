/*
 * Describes one deck per row, keyed by layerId. A ship's decks share a shipLayerPlanId, which is
 * not the key, so collecting them means filtering rows.
 */
namespace Orv.Config;

/// <summary>Deck of a ship, with the type and cost of each device slot.</summary>
public sealed class SpaceshipLayer : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [Column(2)] public int shipLayerPlanId { get; set; }
    [KeyColumn(3)] public int layerId { get; set; }
    /// <summary>
    /// Slot N is column N + 3 and its price is column N + 11: slot 1 uses columns 4 and 12, slot 8
    /// uses 11 and 19. Keep the two series matched when adding a slot.
    /// </summary>
    [Column(4)] public int[]? column1 { get; set; }
    [Column(5)] public int[]? column2 { get; set; }
    [Column(6)] public int[]? column3 { get; set; }
    [Column(7)] public int[]? column4 { get; set; }
    [Column(8)] public int[]? column5 { get; set; }
    [Column(9)] public int[]? column6 { get; set; }
    [Column(10)] public int[]? column7 { get; set; }
    [Column(11)] public int[]? column8 { get; set; }
    /// <summary>
    /// Price as text, while the slot itself is an array of numbers; either can be null.
    /// </summary>
    [Column(12)] public string? columnPrice1 { get; set; }
    [Column(13)] public string? columnPrice2 { get; set; }
    [Column(14)] public string? columnPrice3 { get; set; }
    [Column(15)] public string? columnPrice4 { get; set; }
    [Column(16)] public string? columnPrice5 { get; set; }
    [Column(17)] public string? columnPrice6 { get; set; }
    [Column(18)] public string? columnPrice7 { get; set; }
    [Column(19)] public string? columnPrice8 { get; set; }
}

[Config]
public sealed class SpaceshipLayerCategory : ConfigTable<SpaceshipLayerCategory, SpaceshipLayer>;
