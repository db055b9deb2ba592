/*
 * Declares a log template row, keyed by recordID, and its category class; both of its texts can be
 * null.
 */
namespace Orv.Config;

/// <summary>Text template for entries in the legion log.</summary>
public sealed class LegionRecord : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int recordID { get; set; }
    [Column(3)] public string? recordInfo { get; set; }
    [Column(4)] public string? recordDesc { get; set; }
}

[Config]
public sealed class LegionRecordCategory : ConfigTable<LegionRecordCategory, LegionRecord>;
