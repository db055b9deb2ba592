/*
 * Declares a help request row and its category class.
 */
namespace Orv.Config;

/// <summary>Request for help that legion members can publish.</summary>
public sealed class LegionSponsor : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [Column(2)] public int sponsorType { get; set; }
    [Column(3)] public int sponsorGroup { get; set; }
    [Column(4)] public string? title { get; set; }
    /// <summary>
    /// The key is column 5, after the type, group and title, not column 2 as in many other tables.
    /// Several rows can therefore share a type or group.
    /// </summary>
    [KeyColumn(5)] public int sponsorId { get; set; }
    [Column(6)] public string? remark { get; set; }
    [Column(7)] public string? cond { get; set; }
    [Column(8)] public int sponsorNum { get; set; }
    [Column(9)] public int helpNum { get; set; }
    [Column(10)] public string? sponsorReward { get; set; }
    [Column(11)] public string? thankReward { get; set; }
}

[Config]
public sealed class LegionSponsorCategory : ConfigTable<LegionSponsorCategory, LegionSponsor>;
