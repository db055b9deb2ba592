/*
 * Declares a buff row, keyed by legionBuffId, and its category class.
 */
namespace Orv.Config;

/// <summary>Buff that a legion can buy for its members.</summary>
public sealed class LegionBuff : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int legionBuffId { get; set; }
    [Column(3)] public string? name { get; set; }
    [Column(4)] public string? info { get; set; }
    [Column(5)] public string? icon { get; set; }
    /// <summary>
    /// This array and effectType are separate and each can be null, so check both before indexing.
    /// effectValue is a string, not a third array.
    /// </summary>
    [Column(6)] public int[]? effectObjrct { get; set; }
    [Column(7)] public int[]? effectType { get; set; }
    [Column(8)] public string? effectValue { get; set; }
    [Column(9)] public int duration { get; set; }
}

[Config]
public sealed class LegionBuffCategory : ConfigTable<LegionBuffCategory, LegionBuff>;
