/*
 * Declares the row of a portrait table and the category class that ConfigTable ties to it, with
 * portraitId as the key column instead of Id.
 */
namespace Orv.Config;

/// <summary>Portrait that players can choose for their profile.</summary>
public sealed class HeadPortraits : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int portraitId { get; set; }
    [Column(3)] public string? portraitName { get; set; }

    /// <summary>Name of the portrait's image.</summary>
    [Column(4)] public string? portraitIcon { get; set; }

    [Column(5)] public int skinFaceIconRI { get; set; }
    [Column(6)] public int skinPaintingRI { get; set; }
    [Column(7)] public int isDault { get; set; }
    /// <summary>
    /// Null is possible here and in unlockInfo, so check both before use.
    /// </summary>
    [Column(8)] public int[]? unlockType { get; set; }
    [Column(9)] public string? unlockInfo { get; set; }
}

[Config]
public sealed class HeadPortraitsCategory : ConfigTable<HeadPortraitsCategory, HeadPortraits>;
