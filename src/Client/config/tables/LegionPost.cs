/*
 * Puts a rank's permissions and limits in one row, keyed by postId, and declares the category
 * class for these rows.
 */
namespace Orv.Config;

/// <summary>Rank in a legion and its permissions.</summary>
public sealed class LegionPost : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int postId { get; set; }
    [Column(3)] public string? postName { get; set; }
    [Column(4)] public int postNum { get; set; }
    /// <summary>
    /// Permissions are separate int columns, not bools or bits of one mask. Adding one takes a new
    /// property with an unused column number; 1 to 20 are taken.
    /// </summary>
    [Column(5)] public int rename { get; set; }
    [Column(6)] public int billboard { get; set; }
    [Column(7)] public int appoint { get; set; }
    [Column(8)] public int approver { get; set; }
    /// <summary>
    /// An array among int columns; it can be null, so check it before searching it.
    /// </summary>
    [Column(9)] public int[]? kickTarget { get; set; }
    [Column(10)] public int kickDailyNum { get; set; }
    [Column(11)] public int outgoing { get; set; }
    [Column(12)] public int dismissLegion { get; set; }
    [Column(13)] public int refreshShopGPA { get; set; }
    [Column(14)] public int buildUpgrade { get; set; }
    [Column(15)] public int manufacture { get; set; }
    [Column(16)] public int mail { get; set; }
    [Column(17)] public int legionTask { get; set; }
    [Column(18)] public int legionShopping { get; set; }
    [Column(19)] public int openLegionGVE { get; set; }
    [Column(20)] public int setGveCmdMark { get; set; }
}

[Config]
public sealed class LegionPostCategory : ConfigTable<LegionPostCategory, LegionPost>;
