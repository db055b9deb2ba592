/*
 * Holds VIP levels in a table that uses Id itself as the key.
 */
namespace Orv.Config;

/// <summary>VIP level: the points needed for it, and its benefits.</summary>
public sealed class ActivityVip : ProtoObject, IConfig
{
    /// <summary>
    /// Has to stay an int, because RowFormat casts key columns to the Int32Format column type.
    /// </summary>
    [KeyColumn(1)] public int Id { get; set; }
    [Column(2)] public int needPoint { get; set; }
    [Column(3)] public string? name { get; set; }
    [Column(4)] public string? pic { get; set; }
    [Column(5)] public string? describe { get; set; }
    [Column(6)] public string? reward { get; set; }
}

[Config]
public sealed class ActivityVipCategory : ConfigTable<ActivityVipCategory, ActivityVip>;
