/*
 * Defines the scene for a device preview and its table. Here Id itself is the key column, unlike
 * in tables that have a separate key. The player has one ship with numeric arrays, while allies
 * and enemies are lists of ships.
 */
namespace Orv.Config;

/// <summary>
/// Arrangement for the preview of a device: the player's, allied and enemy ships with their positions and delays.
/// </summary>
public sealed class DevicePreviewTemplate : ProtoObject, IConfig
{
    [KeyColumn(1)] public int Id { get; set; }
    [Column(2)] public string? desc { get; set; }
    [Column(3)] public int selfShipId { get; set; }
    [Column(4)] public int[]? selfShipPos { get; set; }
    [Column(5)] public int[]? selfShipDir { get; set; }
    [Column(6)] public int selfEffectDelay { get; set; }
    [Column(7)] public int selfIfMove { get; set; }
    /// <summary>
    /// Ids and move flags of the allies are number arrays, but their positions and directions are
    /// text, so data for one ship is spread over columns of different types.
    /// </summary>
    [Column(8)] public int[]? allyShipId { get; set; }
    [Column(9)] public string? allyShipPos { get; set; }
    [Column(10)] public string? allyShipDir { get; set; }
    [Column(11)] public int[]? allyIfMove { get; set; }
    [Column(12)] public int[]? enemyShipId { get; set; }
    /// <summary>
    /// Named as an offset, while the other two sides have a position column.
    /// </summary>
    [Column(13)] public string? enemyShipOffest { get; set; }
    [Column(14)] public string? enemyShipDir { get; set; }
    [Column(15)] public int[]? enemyIfMove { get; set; }
    [Column(16)] public string? enemyDeviceId { get; set; }
    [Column(17)] public string? enemyEffectDelay { get; set; }
    [Column(18)] public int endDelay { get; set; }
}

[Config]
public sealed class DevicePreviewTemplateCategory : ConfigTable<DevicePreviewTemplateCategory, DevicePreviewTemplate>;
