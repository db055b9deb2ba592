/*
 * Describes one Reprisal buff per row, keyed by reprisalBuffId, which is also the name of a column
 * in ReprisalShop.
 */
namespace Orv.Config;

/// <summary>Buff of the Reprisal mode: texts and effects.</summary>
public sealed class ReprisalBuff : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int reprisalBuffId { get; set; }
    [Column(3)] public int showType { get; set; }
    [Column(4)] public string? name { get; set; }
    [Column(5)] public string? icon { get; set; }
    [Column(6)] public string? desc { get; set; }
    [Column(7)] public string? source { get; set; }
    [Column(8)] public string? story { get; set; }
    /// <summary>
    /// Both effect lists can be null, so check them before looping; a buff may fill one and not the
    /// other.
    /// </summary>
    [Column(9)] public int[]? buffList { get; set; }
    [Column(10)] public int[]? otherEffect { get; set; }
}

[Config]
public sealed class ReprisalBuffCategory : ConfigTable<ReprisalBuffCategory, ReprisalBuff>;
