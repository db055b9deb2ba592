/*
 * Defines a skin and its table. Skins of one group share skinGroupId and are told apart by skinId,
 * the second key column.
 */
namespace Orv.Config;

/// <summary>Captain skin: images, rarity and unlock text.</summary>
public sealed class CaptainSkin : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int skinGroupId { get; set; }
    [KeyColumn(3)] public int skinId { get; set; }
    [Column(4)] public string? skinName { get; set; }
    [Column(5)] public int rare { get; set; }
    [Column(6)] public string? skinFaceIconRN { get; set; }
    [Column(7)] public string? skinPaintingRN { get; set; }
    /// <summary>
    /// An int used as a column value, not a bool, so compare it with a number.
    /// </summary>
    [Column(8)] public int isDault { get; set; }
    [Column(9)] public string? unlockInfo { get; set; }
    [Column(10)] public int ratio { get; set; }
}

[Config]
public sealed class CaptainSkinCategory : MultiKeyTable<CaptainSkinCategory, CaptainSkin>;
