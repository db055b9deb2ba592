/*
 * Declares a row with a single tip text, keyed by littleTipsId, and the category class for these
 * rows.
 */
namespace Orv.Config;

/// <summary>Tip on the loading screen.</summary>
public sealed class LittleTips : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int littleTipsId { get; set; }
    [Column(3)] public string? littleTips { get; set; }
}

[Config]
public sealed class LittleTipsCategory : ConfigTable<LittleTipsCategory, LittleTips>;
